import { renewAll } from '../sandbox/shared/kept'
import type { Figure } from './browser'
import { atHome, growMenu, timeFromPress } from './menu'

const FIELD = '[aria-label="Search for items or more..."]'

/** The last letters of words that people look for, and a dish that only the new list holds */
const words: [text: string, dish: string][] = [
  ['cappuccino', 'Cappuccino'],
  ['lava', 'Lava Cake'],
  ['fries', 'Salted Fries'],
  ['mojito', 'Lime Mojito'],
  ['brownie', 'Walnut Brownie'],
]

/** The middle one of five key presses; each changes the whole list. */
async function typing(slowdown: number): Promise<number> {
  growMenu()
  const times = await atHome(slowdown, async page => {
    await timeFromPress(page, '[aria-label^="Search"]', FIELD)
    const found: number[] = []
    for (const [text, dish] of words) {
      await page.waitForTimeout(500 * slowdown)
      found.push(await timeFromPress(page, FIELD, `[aria-label="Add ${dish}"]`, text))
    }
    return found
  })
  renewAll()
  return times.sort((a, b) => a - b)[2]!
}

export const searchFigures: Figure[] = [
  {
    name: 'search: from a key press to the new results of 1,500 dishes',
    unit: 'ms',
    aim: 50,
    slowedAim: 100,
    measure: typing,
  },
]
