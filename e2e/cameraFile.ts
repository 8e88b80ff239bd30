import { writeFileSync } from 'node:fs'

type QrCode = { modules: { size: number; get(row: number, column: number): number } }
const { create }: { create(text: string): QrCode } = require('qrcode')

/** Films a code for the browser's fake camera: dark dots on light ground, two still pictures. */
export function writeCameraFile(text: string, file: string, width = 640, height = 480) {
  const { modules } = create(text)
  const dot = Math.floor((height * 0.8) / modules.size)
  const left = (width - dot * modules.size) >> 1
  const top = (height - dot * modules.size) >> 1
  const light = Buffer.alloc(width * height, 235)
  for (let y = 0; y < dot * modules.size; y++)
    for (let x = 0; x < dot * modules.size; x++)
      if (modules.get(Math.floor(y / dot), Math.floor(x / dot))) light[(top + y) * width + left + x] = 16
  const frame = [Buffer.from('FRAME\n'), light, Buffer.alloc((width * height) / 2, 128)]
  const header = Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\n`)
  writeFileSync(file, Buffer.concat([header, ...frame, ...frame]))
}
