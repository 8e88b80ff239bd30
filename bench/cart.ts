/*
 * Times opening the cart and raising the number of a dish in it. Both figures go through
 * `withDish`, which prepares each of the three runs anew and leaves the page on the menu with one
 * dish added.
 */
import type { Page } from 'playwright-core'
import { renewAll } from '../sandbox/shared/kept'
import { type Figure, median } from './browser'
import { addDish, atHome, DISH, openMenu, timeFromPress } from './menu'

/** Stands on the bill, at its end */
const TAXES = '[aria-label="What GST is made of"]'

/** Works with a menu from which one dish has just been added. */
const withDish = (slowdown: number, work: (page: Page) => Promise<number>) =>
  median(3, () => {
    renewAll()
    return atHome(slowdown, async page => {
      await openMenu(page)
      await addDish(page)
      // The pause grows with the slowdown, to 4 seconds at a factor of 4, so that work left from
      // adding stays out of the timing.
      await page.waitForTimeout(1000 * slowdown)
      return work(page)
    })
  })
const openCart = (page: Page) => timeFromPress(page, '[aria-label^="View Cart"]', TAXES)

const opening = (slowdown: number) => withDish(slowdown, openCart)
const increasing = (slowdown: number) =>
  withDish(slowdown, async page => {
    await openCart(page)
    await page.waitForTimeout(1500 * slowdown)
    // One dish was added before, so the press has to lead from 1 to 2.
    return timeFromPress(page, `[aria-label="One ${DISH} more"]`, `[aria-label="2 ${DISH}"]`)
  })

export const cartFigures: Figure[] = [
  { name: 'cart: from the press on its bar to the bill', unit: 'ms', aim: 500, slowedAim: 1200, measure: opening },
  { name: 'cart: from a press on plus to the new number', unit: 'ms', aim: 50, slowedAim: 100, measure: increasing },
]
