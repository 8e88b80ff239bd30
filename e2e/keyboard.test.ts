import { openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/**
 * Safari's keyboard covers the page and shrinks the visual viewport. Other browsers have no keyboard: fake the
 * viewport.
 */
const layKeyboardOver = (phone: Phone, height: number) =>
  phone.page.evaluate(covered => {
    Object.defineProperty(visualViewport, 'height', { configurable: true, get: () => innerHeight - covered })
    // Some versions of Safari don't report that the keyboard has closed.
    if (covered) visualViewport!.dispatchEvent(new Event('resize'))
  }, height)

test('an iPhone’s keyboard covers neither the field nor the button below it', async () => {
  const phone = await openFilledCart(journeys, 1, 1, 'ios')
  const { height } = phone.page.viewportSize()!
  await phone.press(/gift/)
  const [message, save] = [phone.field(/Message/), phone.button('Save Details')]
  const bottomOf = async (of: typeof save) => {
    const box = await of.boundingBox()
    return box!.y + box!.height
  }
  await message.click()
  await layKeyboardOver(phone, 380)
  await phone.until(async () => (await bottomOf(save)) < height - 380)
  await phone.until(async () => (await bottomOf(message)) < (await save.boundingBox())!.y)
  await layKeyboardOver(phone, 0)
  await message.blur()
  await phone.until(async () => (await bottomOf(save)) > height - 100)
})

test('on a phone held sideways, the special instructions are visible while the customer types', async () => {
  const phone = await openFilledCart(journeys, 1)
  const setHeight = (height: number) => phone.page.setViewportSize({ width: 892, height })
  await setHeight(330)
  await phone.press('Special Instructions')
  await setHeight(160)
  await phone.button(/Pay Securely/).waitFor({ state: 'hidden' })
  const field = phone.field('Special instructions')
  await phone.until(() => field.evaluate(element => document.elementFromPoint(innerWidth / 2, 80) === element))
  await setHeight(330)
  await phone.button(/Pay Securely/).waitFor()
})

test('all lines of the special instructions are visible', async () => {
  const phone = await openFilledCart(journeys, 2)
  await phone.press('Special Instructions')
  const field = phone.field('Special instructions')
  await field.fill(
    'Please cut all pizzas into eight slices, and write the names of the toppings on each box. '.repeat(2),
  )
  await phone.until(() => field.evaluate(({ scrollHeight, clientHeight }) => scrollHeight === clientHeight))
})

test('above the keyboard of a small phone, the profile sheet scrolls to its button', async () => {
  await journeys.control('reset')
  await journeys.control('record', { customer: '9876543210', set: { name: '' } })
  const phone = await openFilledCart(journeys, 2, 1, 'android', { keepsSandboxState: true })
  await phone.press(/Pay Securely/)
  await phone.field('Enter your name').click()
  await phone.page.setViewportSize({ width: 360, height: 300 })
  await phone.page.mouse.move(180, 200)
  await phone.until(async () => {
    await phone.page.mouse.wheel(0, 100)
    const { y, height } = (await phone.button('SUBMIT').boundingBox())!
    return y + height < 300
  })
})
