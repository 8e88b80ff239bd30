import type { BrowserContext } from 'playwright-core'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/**
 * Does what browsers do to translate a page: replaces each text by elements, again after each change. The translation
 * of "Lava Cake" is "«Lava Cake»".
 */
const translatePage = (browser: BrowserContext) =>
  browser.addInitScript(() => {
    function translate(node: Node) {
      if (node.nodeType !== Node.TEXT_NODE) return node.childNodes.forEach(translate)
      if (!node.textContent!.trim() || node.parentElement?.closest('font, script, style')) return
      const translation = document.createElement('font')
      translation.innerHTML = '<font style="vertical-align: inherit"></font>'
      translation.firstChild!.textContent = node.textContent!.replace(/\S(.*\S)?/s, '«$&»')
      node.parentNode?.replaceChild(translation, node)
    }
    new MutationObserver(changes =>
      changes.forEach(({ type, target, addedNodes }) =>
        type === 'characterData' ? translate(target) : addedNodes.forEach(translate),
      ),
    ).observe(document, { subtree: true, childList: true, characterData: true })
  })

test('an order on a page that the browser translates, from the sign-in to the payment', async () => {
  const phone = await journeys.openPhone({
    position: { latitude: 18.529, longitude: 73.874 },
    prepare: translatePage,
  })
  const reads = (name: string, text: string) => phone.until(async () => (await phone.field(name).innerText()) === text)
  const total = () => phone.button(/Pay Securely/).innerText()
  const seesOtherTotal = (previous: string) => phone.until(async () => (await total()) !== previous)

  await phone.sees('«Sign in to your account»')
  await phone.type('Phone number', '९८७६५ ४३२१०')
  await phone.press('Send OTP')
  await phone.sees('«OTP has been sent to»')
  await phone.type('Code', await journeys.code('9876543210'))
  await phone.press('Continue')
  await phone.pressText('«Delivery»')
  await phone.pressText('«PROCEED»')

  await phone.openTab('Menu')
  await phone.press('All sections of the menu')
  await phone.pressText('«Desserts»')
  await phone.press('Add Lava Cake')
  await phone.press('Add one more Lava Cake')
  await reads('2 in the cart', '«2»')
  await phone.press('Add one more Lava Cake')
  await phone.press('Remove one Lava Cake')
  await reads('2 in the cart', '«2»')

  await phone.press(/View Cart/)
  await reads('2 Lava Cake', '«2»')
  let previous = await total()
  await phone.press('One Lava Cake more')
  await reads('3 Lava Cake', '«3»')
  await seesOtherTotal(previous)
  await phone.press('One Lava Cake less')
  await reads('2 Lava Cake', '«2»')
  await phone.until(async () => (await total()) === previous)
  await phone.press('One Lava Cake more')
  await reads('3 Lava Cake', '«3»')
  previous = await total()
  await phone.press(/^Apply /)
  await phone.button(/^Remove /).waitFor()
  await seesOtherTotal(previous)

  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('«Order Received»')
})
