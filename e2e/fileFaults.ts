import type { Route } from 'playwright-core'
import type { Phone } from './phone'

/** A returning customer near an outlet */
export const customer = '9876543210'
export const position = { latitude: 18.529, longitude: 73.874 }
export const stored = { store_data: JSON.stringify({ id: '421' }), order_type: '1' }

/** A delay in milliseconds, or a failed request */
type Fault = number | 'lost'
export const faults: Fault[] = [100, 300, 500, 800, 1500, 'lost']

/** Delays or aborts the first request for each file, but not the next ones. */
export function failFirstRequest(fault: Fault) {
  const known = new Set<string>()
  return async (route: Route) => {
    const { pathname } = new URL(route.request().url())
    const isFirst = !known.has(pathname)
    known.add(pathname)
    if (isFirst && fault === 'lost') return route.abort()
    if (isFirst) await new Promise(resolve => setTimeout(resolve, Number(fault)))
    await route.continue()
  }
}

/** Waits for the text, and presses "Try Again" if the app offers it. */
export async function seesEventually(phone: Phone, text: string | RegExp) {
  const tryAgain = phone.text('Try Again')
  const content = phone.text(text).or(phone.page.getByPlaceholder(text).filter({ visible: true }).last())
  await content.or(tryAgain).first().waitFor()
  // Press it only if it is still there: it disappears if the app retries by itself.
  await tryAgain.evaluateAll(buttons => (buttons as HTMLElement[]).forEach(button => button.click()))
  await content.first().waitFor()
}

/** Works on eight items at a time. */
export async function runInParallel<Item>(items: Item[], work: (item: Item) => Promise<unknown>) {
  const open = [...items]
  const runNext = async () => {
    for (let item = open.shift(); item !== undefined; item = open.shift()) await work(item)
  }
  await Promise.all(Array.from({ length: 8 }, runNext))
}
