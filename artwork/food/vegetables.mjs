import { Relief, dice } from './relief.mjs'
import { scatter } from './toppings.mjs'

/** What lies on a pizza, fresh and without one: it covers the whole table. */
export function vegetables({ seed, ground = '#1f5a3a', pixels = 900 }) {
  const relief = new Relief(pixels, ground)
  const names = ['tomato', 'mushroom', 'basil', 'redPepper', 'capsicum', 'olive', 'onion', 'basil']
  scatter(relief, names, { radius: 540, roll: dice(seed), fill: 1.2 })
  return relief
}
