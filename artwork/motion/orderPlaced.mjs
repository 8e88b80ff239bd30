// A closed pizza box lands, opens and shows a steaming pizza. Then a tick appears.
import sharp from 'sharp'
import { outlines, palette as p } from '../draw.mjs'
import { seededRandom } from '../food/relief.mjs'
import { symbol } from '../marks.mjs'
import { thing } from '../things.mjs'
import { confettiColours, createScrap } from './confetti.mjs'
import {
  asset,
  composition,
  fill,
  group,
  imageLayer,
  lottie,
  morph,
  move,
  oval,
  path,
  shapes,
  stroke,
  trim,
} from './lottie.mjs'

const SIZE = 360
const FRAMES = 80
const LAST_FRAME = FRAMES - 1
const OPENS_AT = 14

const green = { top: p.brand, front: '#00562a', lit: '#0a7a40' }
const cardboard = { lit: '#f3e2bd', lid: '#eddcbb', floor: '#e3cda2', side: '#d9c08f', shade: '#c9ae7c' }

// The box in space: x to the right, y to the back, z up from the middle of its floor
const half = 95
const wall = 26
const elevation = Math.PI / 3
const CAMERA_DISTANCE = 900

function project([x, y, z]) {
  const towardsCamera = z * Math.sin(elevation) - y * Math.cos(elevation)
  const scale = CAMERA_DISTANCE / (CAMERA_DISTANCE - towardsCamera)
  return [SIZE / 2 + x * scale, 238 - (y * Math.sin(elevation) + z * Math.cos(elevation)) * scale]
}

/** Returns the four corners of an upright or level rectangle by two opposite ones. */
function rectangle(from, to) {
  const axis = from.findIndex((value, k) => value !== to[k])
  return [from, from.with(axis, to[axis]), to, to.with(axis, from[axis])]
}
// The stroke rounds the corners.
const panel = (colour, ...stops) => group([morph(...stops), fill(colour), stroke(colour, 3)])

/** Draws a side of the box by two opposite corners, in which 1 is the edge of the box. */
const boxSide = (colour, from, to) =>
  panel(colour, [0, rectangle(from, to).map(([x, y, z]) => project([x * half, y * half, z * wall]))])

// Frames and angles of the lid, which swings a little too far and back
const lidTurns = [
  [0, 0],
  [2, 12],
  [4, 42],
  [6, 70],
  [8, 82],
  [10, 85],
  [12, 84],
  [15, 79],
  [18, 78],
  [22, 80],
].map(([frame, degrees]) => [OPENS_AT + frame, (degrees * Math.PI) / 180])
// The camera sees the outside of the lid until `TURNED_AT`, then the inside.
const closedTurns = lidTurns.filter(([, angle]) => angle < elevation)
const openTurns = lidTurns.filter(([, angle]) => angle >= elevation)
const TURNED_AT = openTurns[0][0] - 1

/** Projects a point of the lid. `along` is its distance from the hinge, `below` that from the top. */
const onLid = (angle, [x, along, below]) =>
  project([
    x,
    half - along * Math.cos(angle) - below * Math.sin(angle),
    wall + along * Math.sin(angle) - below * Math.cos(angle),
  ])
/** Like `boxSide`, but for the lid, which is slightly larger. */
const lidSide = (colour, turns, from, to) => {
  const corners = rectangle(from, to).map(([x, along, below]) => [
    x * (half + 2),
    along * (2 * half + 2),
    below * (wall - 4),
  ])
  return panel(colour, ...turns.map(([frame, angle]) => [frame, corners.map(corner => onLid(angle, corner))]))
}

function logoOnLid() {
  const parts = outlines(symbol()).map(({ d, colour }) => group([path(d, { middle: [50, 50] }), fill(colour)]))
  const places = closedTurns.map(([frame, angle]) => {
    const [[x, top], [, bottom]] = [half - 50, half + 50].map(along => onLid(angle, [0, along, 0]))
    return { frame, at: [x, (top + bottom) / 2], size: [105, (bottom - top) * 1.05] }
  })
  return shapes('logo', parts.reverse(), {
    at: move(...places.map(({ frame, at }) => [frame, at]), 'even'),
    size: move(...places.map(({ frame, size }) => [frame, size]), 'even'),
    to: TURNED_AT,
  })
}

function boxWithPizza(pizza) {
  const [x, y] = project([0, 0, 6])
  const width = half * 1.86
  const size = (width / pizza.w) * 100
  const flatness = Math.sin(elevation)
  return [
    logoOnLid(),
    shapes(
      'closed lid',
      [
        lidSide(green.top, closedTurns, [-1, 0, 0], [1, 1, 0]),
        lidSide(green.front, closedTurns, [-1, 1, 0], [1, 1, 1]),
      ],
      { to: TURNED_AT },
    ),
    shapes('front', [boxSide(green.front, [-1, -1, 0], [1, -1, 1])]),
    imageLayer('pizza', pizza.id, {
      at: move([OPENS_AT + 3, [x, y]], [OPENS_AT + 9, [x, y - 12]], [OPENS_AT + 15, [x, y]]),
      anchor: [pizza.w / 2, pizza.h / 2],
      size: [size, size * flatness],
    }),
    shapes('shadow', [group([oval(width, width * flatness), fill('#6b3d14')])], { at: [x + 4, y + 6], fade: 35 }),
    shapes('box', [
      boxSide(cardboard.floor, [-1, -1, 0], [1, 1, 0]),
      boxSide(cardboard.shade, [-1, 1, 0], [1, 1, 1]),
      boxSide(cardboard.shade, [-1, -1, 0], [-1, 1, 1]),
      boxSide(cardboard.lit, [1, -1, 0], [1, 1, 1]),
    ]),
    shapes(
      'open lid',
      [
        lidSide(green.lit, openTurns, [-1, 1, 0], [1, 1, 1]),
        lidSide(cardboard.side, openTurns, [-1, 0, 0], [-1, 1, 1]),
        lidSide(cardboard.lit, openTurns, [1, 0, 0], [1, 1, 1]),
        lidSide(cardboard.lid, openTurns, [-1, 0, 0], [1, 1, 0]),
      ],
      { from: TURNED_AT },
    ),
  ]
}

/** Scraps fly out of the box and stay around it, so that the last frame is a complete picture. */
function thrownScraps(count, seed) {
  const random = seededRandom(seed)
  return Array.from({ length: count }, (_, k) => {
    const size = 9 + random() * 5
    const colour = confettiColours[k % confettiColours.length]
    const angle = ((k + 0.5) / count - 0.5) * 4.2 + (random() - 0.5) * 0.15
    const [across, up] = [Math.sin(angle), Math.cos(angle)]
    // Farther in the corners, which the box leaves free
    const far = (0.95 + random() * 0.1) / Math.max(Math.abs(across), Math.abs(up)) ** 0.7
    const end = [SIZE / 2 + across * 154 * far, 196 - up * 174 * far]
    const start = TURNED_AT + Math.round(random() * 2)
    const flip = start + 12 + Math.round(random() * 18)
    return shapes('scrap', [group([createScrap(k, size), k % 4 === 3 ? stroke(colour, size * 0.28) : fill(colour)])], {
      at: move([start, [SIZE / 2, 200]], [start + 16, [end[0], end[1] - 10]], [LAST_FRAME, end], 'out'),
      turn: move([start, 0], [LAST_FRAME, (random() - 0.5) * 700], 'out'),
      size: move([start, [40, 40]], [start + 6, [100, 100]], [flip, [100, -90]], [flip + 14, [100, 100]]),
      from: start,
    })
  })
}

const steam = (x, start, waves) =>
  shapes(
    'steam',
    [
      group([
        path(`M0 0q-9-10 0-20${'t0-20'.repeat(waves - 1)}`),
        trim(move([start, 0], [start + 26, 100], 'out')),
        stroke('#ffffff', 6),
      ]),
    ],
    { at: move([start, [x, 170]], [LAST_FRAME, [x, 156]], 'out'), fade: 85, from: start },
  )

export async function orderPlaced() {
  const width = 360
  const webp = await sharp(await thing('olives'))
    .resize(width)
    .webp({ quality: 62, effort: 6 })
    .toBuffer()
  const pizza = { id: 'pizza', w: width, h: width, u: '', p: `data:image/webp;base64,${webp.toString('base64')}`, e: 1 }
  const foot = [SIZE / 2, 316]
  const tickAt = [268, 304]
  return lottie({
    name: 'order placed',
    width: SIZE,
    frames: FRAMES,
    assets: [pizza, asset('box', 'box with pizza', 30, FRAMES, boxWithPizza(pizza))],
    layers: [
      shapes(
        'tick',
        [
          group([
            path('M36 51l10 10l20-21', { scale: 1.15, middle: [51, 50.5] }),
            trim(move([36, 0], [46, 100])),
            stroke('#ffffff', 7),
          ]),
        ],
        { at: tickAt, from: 36 },
      ),
      shapes('seal', [group([oval(62), fill(p.green)]), group([oval(74), fill('#ffffff')])], {
        at: tickAt,
        size: move([28, 0], [36, 114], [41, 96], [45, 100]),
        from: 28,
      }),
      steam(146, 30, 2),
      steam(180, 34, 3),
      steam(214, 27, 2),
      ...thrownScraps(18, 6),
      composition('box', 'box', SIZE, SIZE, {
        at: foot,
        anchor: foot,
        size: move(
          [0, [0, 0]],
          [7, [104, 110]],
          [10, [106, 92]],
          [OPENS_AT, [100, 100]],
          [18, [104, 94]],
          [22, [98, 104]],
          [27, [100, 100]],
        ),
      }),
      shapes('shadow', [group([oval(230, 30), fill('#0b3d22')])], { at: foot, fade: 14, size: move([0, 0], [8, 100]) }),
    ],
  })
}
