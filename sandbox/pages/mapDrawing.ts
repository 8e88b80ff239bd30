import { cities, localities } from '../data/localities'
import {
  createNet,
  type Crossing,
  seededRandom,
  FINEST,
  firstLevel,
  linesAt,
  middle,
  type Point,
  stretchOf,
} from './streetNet'

export const TILE_SIZE = 256

type Part = {
  level: number
  columns: number[]
  rows: number[]
  crossing: Crossing
  /** Coordinates of a point in the tile, as text for an SVG path */
  text: (point: Point) => string
}

const WATER = '#aed6ee'

export function drawTile(zoom: number, column: number, row: number): string {
  const scale = TILE_SIZE * 2 ** zoom
  const toTile = ([x, y]: Point): Point => [x * scale - column * TILE_SIZE, y * scale - row * TILE_SIZE]
  const part = partAround(zoom, [(column + 0.5) / 2 ** zoom, (row + 0.5) / 2 ** zoom], toTile)
  const { streets, river } = streetsOf(part)
  const riverWidth = Math.max((scale * 130) / 38_000_000, 2)
  // At low zoom only the longest roads are drawn as main roads.
  const highway = Math.min(12, zoom - 1)
  const mainRoad = Math.min(14, zoom + 1)
  const draw = (from: number, to: number, edge: string, fill: string) =>
    drawStreets(streets, zoom, from, to, edge, fill)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${TILE_SIZE} ${TILE_SIZE}">
<path d="M0 0h${TILE_SIZE}v${TILE_SIZE}H0z" fill="#f4f1ea"/>
<path d="${zoom > 14 ? blocks(part, part.level, 0.45) : ''}" fill="#ebe6db"/>
<path d="${blocks(part, 16, 0.05)}${blocks(part, 17, 0.07)}" fill="#cfe8c6"/>
<g fill="none" stroke-linecap="round" stroke-linejoin="round">
${draw(mainRoad + 1, FINEST, '#e3ddd0', '#ffffff')}
<path d="${lakes(part)}" fill="${WATER}"/>${line(river, WATER, riverWidth)}
${draw(highway + 1, mainRoad, '#e6d29b', '#fff1c4')}${draw(0, highway, '#e2b566', '#ffdd92')}
</g>${labels(zoom < 12 ? cities : localities, toTile)}</svg>`
}

function partAround(zoom: number, centre: Point, toTile: (point: Point) => Point): Part {
  const level = Math.min(zoom + 3, FINEST)
  const crossing = createNet(level)
  // Covers more than the tile: lines that start outside can bend into it.
  const reach = Math.ceil(2 ** (level - zoom) * 1.1) + 2
  const [columns, rows] = linesAt(crossing, level, centre).map(line =>
    Array.from({ length: reach * 2 }, (_, index) => line - reach + index),
  ) as [number[], number[]]
  const rounded = (value: number) => value.toFixed(1)
  return { level, columns, rows, crossing, text: point => toTile(point).map(rounded).join(' ') }
}

/** Returns the streets by the level of their line, and the lines that are rivers. */
function streetsOf({ level, columns, rows, crossing, text }: Part) {
  const streets = new Map<number, string[]>()
  const river: string[] = []
  function add(line: number, step: number, isUpright: boolean) {
    const kind = stretchOf(line, step, isUpright, level)
    if (!kind) return
    const ends = [step, step + 1].map(at => (isUpright ? crossing(line, at) : crossing(at, line)))
    const path = `M${ends.map(text).join('L')}`
    if (kind === 'river') return void river.push(path)
    const lineLevel = firstLevel(line, level)
    streets.set(lineLevel, [...(streets.get(lineLevel) ?? []), path])
  }
  for (const column of columns)
    for (const row of rows) {
      add(column, row, true)
      add(row, column, false)
    }
  return { streets, river }
}

const line = (paths: string[], colour: string, width: number) =>
  `<path d="${paths.join('')}" stroke="${colour}" stroke-width="${width.toFixed(1)}"/>`

/** Draws all edges before all fills, so that crossing streets join without a line between them. */
function drawStreets(
  streets: Map<number, string[]>,
  zoom: number,
  from: number,
  to: number,
  edge: string,
  fill: string,
): string {
  const widest = Math.min(Math.max(zoom - 6, 3), 15)
  const chosen = [...streets]
    .filter(([level]) => level >= from && level <= to)
    .sort(([a], [b]) => b - a)
    .map(([level, paths]) => ({ paths, width: Math.min(Math.max((zoom - level) * 1.6 + 6, 1.2), widest) }))
  return [
    ...chosen.map(({ paths, width }) => line(paths, edge, width + 1.5)),
    ...chosen.map(({ paths, width }) => line(paths, fill, width)),
  ].join('')
}

/** Returns a random share of the meshes of a level, each by its first lines and its size. */
function someMeshes({ level, columns, rows }: Part, lineLevel: number, share: number, salt: number) {
  if (lineLevel > level) return []
  const span = 2 ** (level - lineLevel)
  const starts = (lines: number[]) => [...new Set(lines.map(at => Math.floor(at / span)))]
  return starts(columns)
    .flatMap(column => starts(rows).map(row => ({ column, row })))
    .filter(({ column, row }) => seededRandom(lineLevel, column, row, salt) < share)
    .map(({ column, row }) => ({ left: column * span, top: row * span, span }))
}

/** Draws parks or built-up blocks, whose edges follow the streets. */
const blocks = (part: Part, level: number, share: number) =>
  someMeshes(part, level, share, 7)
    .map(({ left, top, span }) => {
      const steps = Array.from({ length: span }, (_, step) => step)
      const outline = [
        ...steps.map(step => part.crossing(left + step, top)),
        ...steps.map(step => part.crossing(left + span, top + step)),
        ...steps.map(step => part.crossing(left + span - step, top + span)),
        ...steps.map(step => part.crossing(left, top + span - step)),
      ]
      return `M${outline.map(part.text).join('L')}Z`
    })
    .join('')

/** Draws lakes as curves through the middle of each side of a mesh. */
const lakes = (part: Part) =>
  someMeshes(part, 15, 0.02, 8)
    .map(({ left, top, span }) => {
      const a = part.crossing(left, top)
      const b = part.crossing(left + span, top)
      const c = part.crossing(left + span, top + span)
      const d = part.crossing(left, top + span)
      const curve = (from: Point, to: Point) => `Q${part.text(from)} ${part.text(middle([from, to]))}`
      return `M${part.text(middle([d, a]))}${curve(a, b)}${curve(b, c)}${curve(c, d)}${curve(d, a)}Z`
    })
    .join('')

type Named = { name: string; latitude: number; longitude: number }

/** Points between a place and its name, so that a pin doesn't cover the name. */
const LABEL_OFFSET = 30

const labels = (places: Named[], toTile: (point: Point) => Point) =>
  places
    .map(({ name, latitude, longitude }) => {
      const sine = Math.sin((latitude * Math.PI) / 180)
      const [x, y] = toTile([longitude / 360 + 0.5, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)])
      const reachesIn = x > -TILE_SIZE / 2 && x < TILE_SIZE * 1.5 && y > -20 - LABEL_OFFSET && y < TILE_SIZE + 20
      return reachesIn
        ? `<text x="${x.toFixed(1)}" y="${(y + LABEL_OFFSET).toFixed(1)}" ${labelStyle}>${name}</text>`
        : ''
    })
    .join('')

const labelStyle =
  'font-family="Figtree" font-weight="700" font-size="13" text-anchor="middle" fill="#4f5b57" ' +
  'stroke="#ffffff" stroke-width="3" stroke-linejoin="round" paint-order="stroke"'
