/*
 * Makes a five-second MP4 of a pizza sliding into a glowing oven, by painting a canvas in a
 * headless browser and recording it there. The dish travels into the page as a data URL, and the
 * finished film comes back as base64 text, since `evaluate` passes only serialisable values. The
 * function that runs in the page is sent as source text, so it can use its argument and the
 * browser's globals, but no import or constant of this module. The dish's WebP file must already
 * exist.
 */
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'
import { findBrowser, installBrowser } from '../scripts/browser.ts'

const WIDTH = 540
const HEIGHT = 960
const readDish = name =>
  `data:image/webp;base64,${readFileSync(fileURLToPath(new URL(`../sandbox/images/${name}.webp`, import.meta.url)), 'base64')}`

/** Records five seconds of an animated oven in a browser. */
async function recordFilm(name) {
  installBrowser()
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const page = await browser.newPage()
  const film = await page.evaluate(recordInPage, { picture: readDish(name), width: WIDTH, height: HEIGHT })
  await browser.close()
  return Buffer.from(film, 'base64')
}

/** Runs in the browser's page. */
async function recordInPage({ picture, width, height }) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const pen = canvas.getContext('2d')
  const pizza = new Image()
  pizza.src = picture
  // Without this wait the first frames could be drawn before the picture is ready.
  await pizza.decode()

  const glow = (x, y, radius, colour, strength) => {
    const light = pen.createRadialGradient(x, y, 0, x, y, radius)
    light.addColorStop(0, `rgba(${colour}, ${strength})`)
    light.addColorStop(1, `rgba(${colour}, 0)`)
    pen.fillStyle = light
    pen.fillRect(0, 0, width, height)
  }
  // Computed from the index instead of at random, so each recording has the same sparks. Index 6
  // gives x = 582 % 540 = 42.
  const sparks = Array.from({ length: 46 }, (_, index) => ({
    x: (index * 97) % width,
    start: (index * 0.37) % 2.5,
    speed: 90 + ((index * 53) % 120),
    size: 1.2 + (index % 4) * 0.7,
  }))
  function draw(time) {
    const flicker = 0.5 + 0.12 * Math.sin(time * 9) + 0.08 * Math.sin(time * 23 + 1)
    pen.fillStyle = '#1c0a04'
    pen.fillRect(0, 0, width, height)
    glow(width / 2, height * 0.16, width * 0.95, '255, 122, 24', flicker)
    glow(width * 0.22, height * 0.1, width * 0.5, '255, 196, 84', flicker * 0.7)
    glow(width * 0.8, height * 0.12, width * 0.45, '255, 168, 60', flicker * 0.6)
    // The stone, and the pizza that slides onto it and turns
    pen.fillStyle = 'rgba(120, 70, 42, 0.55)'
    pen.beginPath()
    // An end angle of 7 exceeds a full turn of about 6.28, so the shape closes.
    pen.ellipse(width / 2, height * 0.56, width * 0.62, height * 0.33, 0, 0, 7)
    pen.fill()
    const progress = Math.min(1, time / 0.9)
    // Fast at first, then slowing: after 0.45 s progress is 0.5 and this is already 0.875.
    const eased = 1 - (1 - progress) ** 3
    const size = width * (0.82 + 0.03 * time)
    pen.save()
    pen.translate(width / 2, height * (1.25 - 0.69 * eased))
    pen.rotate(-0.5 + time * 0.22)
    // The image of the pizza has a light table around it, which is cut off here.
    pen.beginPath()
    pen.arc(0, 0, size * 0.474, 0, 7)
    pen.clip()
    pen.drawImage(pizza, -size / 2, -size / 2, size, size)
    pen.restore()
    // Adds light to what is below. It must be reset before the edges, which could not darken
    // anything in this mode.
    pen.globalCompositeOperation = 'lighter'
    glow(width / 2, height * 0.38, width * 0.7, '255, 120, 30', flicker * 0.3)
    for (const spark of sparks) {
      const age = (time + spark.start) % 2.5
      pen.fillStyle = `rgba(255, 190, 90, ${Math.max(0, 0.9 - age / 2.2)})`
      pen.beginPath()
      pen.arc(spark.x + 14 * Math.sin(age * 3 + spark.start * 8), height * 0.5 - age * spark.speed, spark.size, 0, 7)
      pen.fill()
    }
    pen.globalCompositeOperation = 'source-over'
    // Fades the edges to the background colour of the page, so that the film fits all screens.
    for (const end of [
      [width, 0],
      [0, height],
    ]) {
      const edges = pen.createLinearGradient(0, 0, ...end)
      const depth = end[0] ? 0.08 : 0.2
      edges.addColorStop(0, 'rgba(28, 10, 4, 1)')
      edges.addColorStop(depth, 'rgba(28, 10, 4, 0)')
      edges.addColorStop(1 - depth, 'rgba(28, 10, 4, 0)')
      edges.addColorStop(1, 'rgba(28, 10, 4, 1)')
      pen.fillStyle = edges
      pen.fillRect(0, 0, width, height)
    }
  }

  const parts = []
  const recorder = new MediaRecorder(canvas.captureStream(30), {
    mimeType: 'video/mp4;codecs=avc1.42E01F',
    videoBitsPerSecond: 2_000_000,
  })
  recorder.ondataavailable = ({ data }) => parts.push(data)
  // Set before `stop` is called, because the event also marks that the last data has arrived.
  const recorded = new Promise(resolve => (recorder.onstop = resolve))
  // Paints a frame before recording starts, so the film doesn't open on an empty canvas.
  draw(0)
  recorder.start()
  const start = performance.now()
  // Follows the real clock, because the recorder does too; a slow machine drops frames but keeps
  // the speed.
  for (let time = 0; time < 5; time = (performance.now() - start) / 1000) {
    draw(time)
    await new Promise(requestAnimationFrame)
  }
  recorder.stop()
  await recorded
  const bytes = new Uint8Array(await new Blob(parts).arrayBuffer())
  let text = ''
  // Goes byte by byte, as spreading a whole film into one call could exceed the limit on
  // arguments.
  for (const byte of bytes) text += String.fromCharCode(byte)
  return btoa(text)
}

/** The sandbox's videos */
export const films = { 'film-oven': () => recordFilm('margherita') }
