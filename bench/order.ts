import { resetAll } from '../sandbox/shared/resettable'
import { type Figure, medians, sharedRun } from './browser'
import { addItem, atHome, ITEM, openCart, openMenu, timeFromPress } from './pages'

/** A single press varies with other changes on the screen. */
async function middleOfThree(press: () => Promise<number>, takeBack: () => Promise<number>) {
  const settle = () => new Promise(resolve => setTimeout(resolve, 600))
  const times = [await press()]
  while (times.length < 3) {
    await settle()
    await takeBack()
    await settle()
    times.push(await press())
  }
  return times.sort((a, b) => a - b)[1]!
}

/** From the home screen to one more unit in the cart */
const order = sharedRun(slowdown =>
  medians(3, () => {
    resetAll()
    return atHome(slowdown, async page => {
      const rest = (time: number) => page.waitForTimeout(time * slowdown)
      const menu = await openMenu(page)
      await rest(500)
      const add = await middleOfThree(
        () => addItem(page),
        () => timeFromPress(page, `[aria-label="Remove one ${ITEM}"]`, `[aria-label="Add ${ITEM}"]`),
      )
      await page.waitForTimeout(1500)
      // The item is already in the cart, so that no new view is added.
      const rerendered = await page.evaluate(async name => {
        const { rerenderedViews } = globalThis as unknown as { rerenderedViews: Set<object> }
        const wait = (time: number) => new Promise(resolve => setTimeout(resolve, time))
        // The offers in the header change every two seconds: press right after that.
        rerenderedViews.clear()
        for (let turn = 0; rerenderedViews.size === 0 && turn < 30; turn++) await wait(100)
        do {
          rerenderedViews.clear()
          await wait(200)
        } while (rerenderedViews.size > 0)
        const buttons = document.querySelectorAll<HTMLElement>(`[aria-label="Add one more ${name}"]`)
        Array.from(buttons).at(-1)?.click()
        await wait(300)
        return rerenderedViews.size
      }, ITEM)
      const cart = await openCart(page)
      await rest(500)
      const more = await middleOfThree(
        () => timeFromPress(page, `[aria-label="One ${ITEM} more"]`, `[aria-label="3 ${ITEM}"]`),
        () => timeFromPress(page, `[aria-label="One ${ITEM} less"]`, `[aria-label="2 ${ITEM}"]`),
      )
      return [menu, add, rerendered, cart, more]
    })
  }),
)

export const orderFigures: Figure[] = [
  {
    name: 'menu: from the press on its tab to the dishes',
    unit: 'ms',
    aim: 400,
    slowedAim: 1000,
    measure: order(0),
  },
  { name: 'menu: from the press on "Add" to the stepper', unit: 'ms', aim: 50, slowedAim: 100, measure: order(1) },
  // The item's four cards, the cart bars of both tabs, and the badge
  { name: 'menu: views drawn again by one more of a dish', unit: '', aim: 7, measure: order(2) },
  {
    name: 'cart: from the press on its bar to the bill',
    unit: 'ms',
    aim: 500,
    slowedAim: 1200,
    measure: order(3),
  },
  { name: 'cart: from a press on plus to the new number', unit: 'ms', aim: 50, slowedAim: 100, measure: order(4) },
]
