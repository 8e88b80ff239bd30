// Tools for all images: colours, glyphs, 3D objects, texts, and SVG to PNG.
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'

const packages = fileURLToPath(new URL('../node_modules/', import.meta.url))

export const palette = {
  white: '#ffffff',
  dark: '#333333',
  grey: '#848484',
  light: '#c4c8c7',
  brand: '#006630',
  deep: '#043c07',
  green: '#138f4c',
  mint: '#e5f6ee',
  leaf: '#7cc04b',
  cream: '#fff4df',
  gold: '#febe04',
  orange: '#ee8833',
  red: '#d60000',
  blush: '#fce6e6',
  tomato: '#d8402a',
  blue: '#1e90ff',
  purple: '#7a3fa0',
  facebook: '#3b5998',
  pink: '#d6336c',
}

const fontFiles = ['500Medium/Figtree_500Medium', '700Bold/Figtree_700Bold', '900Black/Figtree_900Black'].map(
  f => `${packages}@expo-google-fonts/figtree/${f}.ttf`,
)

/** Returns the shapes of a Phosphor glyph, in a square of 256. */
export function glyphShapes(name) {
  const weight = /-(fill|bold|duotone)$/.exec(name)?.[1] ?? 'regular'
  const file = readFileSync(`${packages}@phosphor-icons/core/assets/${weight}/${name}.svg`, 'utf8')
  return file.replace(/^[^>]*>|<\/svg>\s*$/g, '')
}

export const glyph = (name, colour, { x = 0, y = 0, size = 24, turn = 0 } = {}) =>
  `<g transform="translate(${x} ${y}) scale(${size / 256}) rotate(${turn} 128 128)" fill="${colour}">${glyphShapes(name)}</g>`

export const text = (words, x, y, size, colour, { weight = 700, anchor = 'middle', spacing = 0 } = {}) =>
  `<text x="${x}" y="${y}" font-family="Figtree" font-weight="${weight}" font-size="${size}" letter-spacing="${spacing}" text-anchor="${anchor}" fill="${colour}">${words.replace(/&/g, '&amp;')}</text>`

export const image = (png, x, y, width, height = width, more = '') =>
  `<image x="${x}" y="${y}" width="${width}" height="${height}" ${more} href="data:image/png;base64,${png.toString('base64')}"/>`

/** Returns a 3D object of the Fluent set by its code point. `hue` shifts its colours, in degrees. */
export async function object(code, { hue = 0, saturation = 1, brightness = 1 } = {}) {
  return sharp(`${packages}@lobehub/fluent-emoji-3d/assets/${code}.webp`)
    .modulate({ hue, saturation, brightness })
    .png()
    .toBuffer()
}

const open = (width, height, body, options) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${body}</svg>`,
    { ...options, font: { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Figtree' } },
  )

/** Renders an SVG body of the given size as PNG, `pixels` wide. */
export const draw = (width, height, body, pixels) =>
  open(width, height, body, { fitTo: { mode: 'width', value: pixels } })
    .render()
    .asPng()

/** Converts the filled shapes and texts of an SVG body to plain paths. */
export const outlines = body =>
  [
    ...open(400, 100, body)
      .toString()
      .matchAll(/fill="(#\w+)"[^>]* d="([^"]+)"/g),
  ].map(([, colour, d]) => ({ colour, d }))
