/*
 * Measures scrolling and searching in a menu of 1,500 items. Both figures come from one shared run
 * for each speed, and pick their value by its position in the returned array.
 */
import { type Figure, median, sharedRun } from './browser'
import { atHome, growMenu, openMenu, shareOfSlowFrames, timeFromPress } from './pages'

const FIELD = '[aria-label="Search for items or more..."]'

/** Search texts, and an item that only the new results contain */
const words: [text: string, item: string][] = [
  ['cappuccino', 'Cappuccino'],
  ['lava', 'Lava Cake'],
  ['fries', 'Salted Fries'],
  ['mojito', 'Lime Mojito'],
  ['brownie', 'Walnut Brownie'],
]

const longMenu = sharedRun(async slowdown => {
  growMenu()
  const frames = await atHome(slowdown, async page => {
    await openMenu(page)
    await page.waitForTimeout(600 * slowdown)
    // The scroll position is not reset: each run goes on where the last one stopped, by at most
    // 300 × 60 = 18,000 pixels.
    return median(3, () => shareOfSlowFrames(page, 300))
  })
  // The median of five key presses, each of which changes the whole list
  const times = await atHome(slowdown, async page => {
    await timeFromPress(page, '[aria-label^="Search"]', FIELD)
    const found: number[] = []
    // Each text replaces the one before. Its item must be missing from the previous results, or
    // the wait would end at once.
    for (const [text, item] of words) {
      await page.waitForTimeout(300 * slowdown)
      found.push(await timeFromPress(page, FIELD, `[aria-label="Add ${item}"]`, text))
    }
    return found
  })
  // Index 2 is the middle of five: 38, 41, 45, 60, 90 gives 45.
  return [frames, times.sort((a, b) => a - b)[2]!]
})

export const longMenuFigures: Figure[] = [
  {
    name: 'menu: frames over 50 ms in a menu of 1,500 items',
    unit: '%',
    aim: 0,
    slowedAim: 3,
    measure: longMenu(0),
  },
  {
    name: 'search: from a key press to the new results of 1,500 items',
    unit: 'ms',
    aim: 50,
    slowedAim: 100,
    measure: longMenu(1),
  },
]
