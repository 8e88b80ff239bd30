// npm run browsers: places two orders in WebKit, the engine of all browsers on iPhones, and in Firefox, and saves
// screenshots. The other tests use Chromium only.
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { buildForBrowser } from '../../scripts/webBuild'
import { Journeys } from '../phone'
import { type BrowserDriver, delay, retry, startFirefox, startWebKit } from './driver'

const SCREENSHOT_FOLDER = '.cache/browsers'
/** The Debian package of each program */
const packages = { WebKitWebDriver: 'webkit2gtk-driver', Xvfb: 'xvfb', 'firefox-esr': 'firefox-esr' }
/** The key of an element's id in WebDriver replies */
const ELEMENT = 'element-6066-11e4-a52e-4f735466cecf'

/**
 * Runs in the page: returns the last visible element with this text. Screens below the current one stay in the page.
 * Returns nothing while the app ignores presses.
 */
const find = `
  if (document.documentElement.hasAttribute('data-presses-blocked')) return null
  const [selectors, text] = arguments
  const nameOf = one => (one.getAttribute('aria-label') || one.innerText || '').trim().replace(/\\s+/g, ' ')
  const isSeen = one => one.checkVisibility({ visibilityProperty: true }) && one.getClientRects().length > 0
  return [...document.querySelectorAll(selectors)].filter(one => nameOf(one).includes(text) && isSeen(one)).at(-1)`

function customerAt({ send }: BrowserDriver) {
  const run = (script: string, ...args: unknown[]) => send('ExecuteScript', { script, args })
  /** Retries if the element is missing, still moving or covered. */
  const onElement = (selectors: string, name: string, act?: (id: string) => Promise<unknown>) =>
    retry(async () => {
      const found = (await run(find, selectors, name)) as Record<string, string> | null
      if (!found) throw new Error(`There is no "${name}"`)
      await act?.(found[ELEMENT]!)
    })
  return {
    run,
    sees: (text: string) => onElement('h1, div, span', text),
    press: (name: string) =>
      onElement('button, [role=button], [role=tab], [role=radio]', name, id => send('ElementClick', { id })),
    type: (name: string, text: string) =>
      onElement('input, textarea', name, id => send('ElementSendKeys', { id, text })),
  }
}

async function order(name: string, browser: BrowserDriver, journeys: Journeys) {
  const { send } = browser
  const { run, sees, press, type } = customerAt(browser)
  const saveScreenshot = async (screen: string) => {
    await delay(1500) // Wait for animations to end.
    writeFileSync(`${SCREENSHOT_FOLDER}/${screen}-${name}.png`, String(await send('TakeScreenshot')), 'base64')
  }
  async function payByCard() {
    await press('Pay Securely')
    await press('Add New Debit Card')
    await type("Card Holder's Name", 'Asha Kulkarni')
    await type('Card Number', '4111111111111111')
    await type('Expiry Date', '1299')
    await type('CVV', '123')
    await saveScreenshot('card')
    await press('Proceed to Pay')
    if (name === 'WebKit') await press('Continue')
    const app = await send('GetWindowHandle')
    const bank = await retry(async () => {
      const other = ((await send('GetWindowHandles')) as string[]).find(handle => handle !== app)
      if (!other) throw new Error('The window of the bank is not open')
      return other
    })
    await send('SwitchToWindow', { handle: bank })
    await press('Pay')
    await send('SwitchToWindow', { handle: app })
    await sees('Order Received')
  }
  try {
    await send('SetWindowRect', { width: 412, height: 892 })
    await send('Navigate', { url: `${journeys.origin}/settings.js` })
    await run('for (const key in arguments[0]) localStorage.setItem(key, arguments[0][key])', {
      user_data: JSON.stringify(await journeys.control('record', { customer: '9876543210' })),
      is_loggedin: 'true',
      store_data: JSON.stringify({ id: '421' }),
      order_type: '1',
    })
    await send('Navigate', { url: journeys.origin })
    await sees('Welcome Asha')
    await saveScreenshot('home')
    await press('Menu')
    await sees('Brivola Banyan Park')
    await saveScreenshot('menu')
    await press('All sections of the menu')
    await press('Classic Veg Pizzas')
    await press('Margherita')
    await press('Add Margherita, Medium')
    await press('Cheese Burst')
    await saveScreenshot('pizza')
    await press('Add |')
    await press('View Cart')
    await saveScreenshot('cart')
    await payByCard()
    await journeys.control('clock', { minutes: 3 })
    await sees('Out for delivery')
    await saveScreenshot('order')
    await press('Back')
    await press('Menu')
    await press('Add Lava Cake')
    await press('View Cart')
    await payByCard()
  } catch (error) {
    await saveScreenshot('failure')
    throw error
  }
}

async function main() {
  const missing = Object.entries(packages).flatMap(([program, name]) => (existsSync(`/usr/bin/${program}`) ? [] : name))
  if (missing.length) {
    const visibly = { stdio: 'inherit' } as const
    execFileSync('apt-get', ['update', '-qq'], visibly)
    execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing], visibly)
  }
  const { ok, output } = await buildForBrowser()
  if (!ok) throw new Error(output)
  mkdirSync(SCREENSHOT_FOLDER, { recursive: true })
  const journeys = await Journeys.start()
  for (const [name, start] of Object.entries({ WebKit: startWebKit, Firefox: startFirefox })) {
    await journeys.control('reset')
    const browser = await start()
    try {
      await order(name, browser, journeys)
      console.log(`ok     ${name}`)
    } catch (error) {
      process.exitCode = 1
      console.log(`FAILED ${name}:`, error)
    }
    browser.end()
  }
  await journeys.end()
  console.log(`Screenshots are in ${SCREENSHOT_FOLDER}.`)
}

void main()
