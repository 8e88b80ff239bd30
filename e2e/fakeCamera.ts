import type { BrowserContext } from 'playwright-core'

type QrCode = { modules: { size: number; get(row: number, column: number): number } }
const { create }: { create(text: string): QrCode } = require('qrcode')

/** Shows a QR code to the phone's camera. A headless browser has no camera of its own. */
export async function showToCamera(context: BrowserContext, text: string) {
  const { modules } = create(text)
  const indexes = Array.from({ length: modules.size }, (_, index) => index)
  const rows = indexes.map(y => indexes.map(x => Boolean(modules.get(y, x))))
  await context.addInitScript(code => {
    const dotSize = 10
    const margin = 4 * dotSize
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = code.length * dotSize + 2 * margin
    const drawing = canvas.getContext('2d')!
    const drawCode = () => {
      drawing.fillStyle = 'white'
      drawing.fillRect(0, 0, canvas.width, canvas.height)
      drawing.fillStyle = 'black'
      code.forEach((row, y) =>
        row.forEach(
          (isDark, x) => isDark && drawing.fillRect(margin + x * dotSize, margin + y * dotSize, dotSize, dotSize),
        ),
      )
    }
    // A captured canvas has new frames only while something is drawn.
    setInterval(drawCode, 100)
    navigator.mediaDevices.getUserMedia = () => Promise.resolve(canvas.captureStream())
  }, rows)
}
