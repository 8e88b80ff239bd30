import type { BrowserContext } from 'playwright-core'

type QrCode = { modules: { size: number; get(row: number, column: number): number } }
const { create }: { create(text: string): QrCode } = require('qrcode')

/** Holds a code before the phone's camera. A browser without a window has no camera of its own. */
export async function holdBeforeCamera(context: BrowserContext, text: string) {
  const { modules } = create(text)
  const places = Array.from({ length: modules.size }, (_, place) => place)
  const rows = places.map(y => places.map(x => Boolean(modules.get(y, x))))
  await context.addInitScript(code => {
    const dot = 10
    const edge = 4 * dot
    const film = document.createElement('canvas')
    film.width = film.height = code.length * dot + 2 * edge
    const picture = film.getContext('2d')!
    const expose = () => {
      picture.fillStyle = 'white'
      picture.fillRect(0, 0, film.width, film.height)
      picture.fillStyle = 'black'
      code.forEach((row, y) =>
        row.forEach((isDark, x) => isDark && picture.fillRect(edge + x * dot, edge + y * dot, dot, dot)),
      )
    }
    // A film needs a new picture from time to time, also where nothing moves.
    setInterval(expose, 100)
    navigator.mediaDevices.getUserMedia = () => Promise.resolve(film.captureStream())
  }, rows)
}
