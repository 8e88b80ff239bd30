// Scraps of paper that fall or are thrown
import { seededRandom } from '../food/relief.mjs'
import { palette as p } from '../draw.mjs'
import { box, fill, group, move, oval, path, shapes, stroke } from './lottie.mjs'

/**
 * Scraps take these in turn by index. With five colours against the four shapes of `createScrap`,
 * a pairing of shape and colour comes back only after 20 scraps.
 */
export const confettiColours = [p.gold, p.tomato, p.leaf, p.orange, p.green]
/**
 * All four shapes are built and `k % 4` picks one. The last is an open wave 2.4 `s` long, hence
 * its middle at 1.2 `s`. It has to be stroked where the others are filled, so callers test for `k
 * % 4 === 3`; a change to the order here must be made there too.
 */
export const createScrap = (k, s) =>
  [
    box(s, s * 0.55, 1),
    oval(s * 0.6),
    box(s * 1.3, s * 0.32, s * 0.16),
    path(`M0 0q${s * 0.6} ${-s * 0.7} ${s * 1.2} 0t${s * 1.2} 0`, { middle: [s * 1.2, 0] }),
  ][k % 4]

/**
 * Returns confetti. `from` is "top" to let it fall over the whole image, or the point from which it is thrown; `spread`
 * is the angle of the throw in radians.
 */
export function confetti({
  w,
  h,
  count,
  frames,
  seed = 1,
  from = 'top',
  spread = 2.4,
  size = Math.min(w, h) / 24,
  names = k => `scrap ${k + 1}`,
}) {
  // All scraps draw from this one generator, so an added, removed or moved `random()` call changes
  // every value drawn after it.
  const random = seededRandom(seed)
  return Array.from({ length: count }, (_, k) => {
    const s = size * (0.7 + random() * 0.6)
    const c = confettiColours[k % confettiColours.length]
    const turns = (random() - 0.5) * 900
    // The first flip ends between 8% and 38% of the frames, so the last key, 60% later, comes at
    // 98% at the latest and stays within the animation.
    const flip = frames * (0.08 + random() * 0.3)
    const where = {
      turn: move([0, 0], [frames, turns], 'even'),
      size: move(
        [0, [100, 100]],
        [flip, [100, -80]],
        [flip + frames * 0.3, [100, 100]],
        [flip + frames * 0.6, [100, -80]],
      ),
    }
    if (from === 'top') {
      const x = random() * w
      // Squaring gathers the starts near the upper edge: a draw of 0.5 adds only 0.225 `h` of
      // height, not 0.45.
      const y = -s * 2 - random() ** 2 * h * 0.9
      const fall = h * (1.2 + random() * 0.9)
      const sway = (random() - 0.5) * w * 0.2
      where.at = move([0, [x, y]], [frames / 2, [x + sway, y + fall / 2]], [frames, [x, y + fall]], 'even')
      where.fade = move([0, 100], [frames * 0.75, 100], [frames, 0])
    } else {
      // The y axis points down, so minus a quarter turn aims upwards. The default spread of 2.4
      // gives up to 1.2 radians, about 69 degrees, to either side.
      const a = (random() - 0.5) * spread - Math.PI / 2
      const far = (0.35 + random() * 0.65) * Math.min(w, h) * 0.6
      const top = [from[0] + Math.cos(a) * far, from[1] + Math.sin(a) * far]
      where.at = move(
        [0, from],
        [frames * 0.35, top],
        [frames, [top[0] + Math.cos(a) * far * 0.2, top[1] + h * (0.25 + random() * 0.3)]],
        'out',
      )
      // Scraps start invisible because they all lie on one point in frame 0. The keys stay in
      // order only while 65% of `frames` is more than 3.
      where.fade = move([0, 0], [3, 100], [frames * 0.65, 100], [frames, 0])
    }
    return shapes(names(k), [group([createScrap(k, s), k % 4 === 3 ? stroke(c, s * 0.28) : fill(c)])], where)
  })
}
