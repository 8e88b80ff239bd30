// A made-up street map that looks alike at every zoom. Its streets follow a net whose meshes halve from level to
// level: each level adds a line between two existing ones and shifts the new crossings a little.

export type Point = [x: number, y: number]

/** At the first level the world is eight meshes wide. */
const FIRST = 3
export const FINEST = 19

/** Returns a number from 0 to 1 that is always the same for the same arguments. */
export function seededRandom(...values: number[]): number {
  let hash = 2166136261
  for (const value of values) {
    hash = Math.imul(hash ^ value, 16777619)
    hash = Math.imul(hash ^ (hash >>> 15), 2246822507)
  }
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32
}

/** Returns where two lines of a level cross. The world is 1 wide. */
export type Crossing = (column: number, row: number, level?: number) => Point

export function createNet(finest: number): Crossing {
  const known = new Map<string, Point>()
  return function crossing(i, j, level = finest) {
    if (level === FIRST) return [i / 2 ** level, j / 2 ** level]
    if (i % 2 === 0 && j % 2 === 0) return crossing(i / 2, j / 2, level - 1)
    const key = `${level} ${i} ${j}`
    const found = known.get(key)
    if (found) return found
    // Starts half-way between two older crossings, or in the middle of four.
    const [x, y] = middle(
      [Math.floor(i / 2), Math.ceil(i / 2)].flatMap(a =>
        [Math.floor(j / 2), Math.ceil(j / 2)].map(b => crossing(a, b, level - 1)),
      ),
    )
    const shift = (i % 2 && j % 2 ? 0.24 : 0.15) / 2 ** level
    const point: Point = [
      x + (seededRandom(level, i, j, 1) - 0.5) * shift,
      y + (seededRandom(level, i, j, 2) - 0.5) * shift,
    ]
    known.set(key, point)
    return point
  }
}

export const middle = (points: Point[]): Point => [
  points.reduce((sum, [x]) => sum + x, 0) / points.length,
  points.reduce((sum, [, y]) => sum + y, 0) / points.length,
]

/** Finds the lines that cross near a point. The crossings are shifted, so it approaches them step by step. */
export function linesAt(crossing: Crossing, level: number, [x, y]: Point): [column: number, row: number] {
  const meshes = 2 ** level
  let [column, row] = [x * meshes, y * meshes]
  // The steps get shorter: otherwise they would go back and forth where the net is bent.
  for (let stride = 1; stride > 0.1; stride *= 0.9) {
    const [foundX, foundY] = crossing(Math.round(column), Math.round(row))
    column += (x - foundX) * meshes * stride
    row += (y - foundY) * meshes * stride
  }
  return [Math.round(column), Math.round(row)]
}

/** Returns the level at which a line first appears. The lower it is, the more important the street. */
export function firstLevel(line: number, level: number): number {
  while (level > FIRST && line % 2 === 0) {
    line /= 2
    level--
  }
  return level
}

/** Returns what runs along a line from one crossing to the next. Gaps between the streets hide the regular net. */
export function stretchOf(
  line: number,
  step: number,
  isUpright: boolean,
  level: number,
): 'street' | 'river' | undefined {
  const lineLevel = firstLevel(line, level)
  const steps = 2 ** (level - lineLevel)
  if (isUpright && (lineLevel === 11 || lineLevel === 12) && seededRandom(lineLevel, line / steps, 5) < 0.25)
    return 'river'
  const gaps = lineLevel < 12 ? 0 : lineLevel < 15 ? 0.12 : 0.3
  return seededRandom(lineLevel, line / steps, Math.floor(step / steps), Number(isUpright)) >= gaps
    ? 'street'
    : undefined
}
