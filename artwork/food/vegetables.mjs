/*
 * Scatters a fixed list of toppings over a coloured ground, repeatably for a given seed, and
 * returns the relief still unrendered.
 */
import { Relief, seededRandom } from './relief.mjs'
import { scatter } from './toppings.mjs'

/** Draws raw toppings on a green table. */
export function vegetables({ seed, ground = '#1f5a3a', pixels = 900 }) {
  const relief = new Relief(pixels, ground)
  const names = ['tomato', 'mushroom', 'basil', 'redPepper', 'capsicum', 'olive', 'onion', 'basil']
  scatter(relief, names, { radius: 540, random: seededRandom(seed), fill: 1.2 })
  return relief
}
