import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('the arrows of a row scroll it, a double click selects no text, and reduced motion stops all animations', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    isComputer: true,
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }) },
  })
  const { page } = phone
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.reload()
  await phone.button(/Use Code FEAST20/).hover()
  const nextOffer = phone.button(/Use Code COINBACK/)
  const leftOf = async () => (await nextOffer.boundingBox())!.x
  const before = await leftOf()
  await page.locator('[aria-hidden=true] > [tabindex="-1"]').filter({ visible: true }).last().click()
  expect(await leftOf()).toBeLessThan(before - 300)

  await phone.button('Account').dblclick()
  await phone.sees('My Orders')
  expect(await page.evaluate(() => getSelection()?.toString())).toBe('')
  await phone.back()

  const animations = page.locator('svg:has([id^=__lottie])')
  await animations.first().waitFor({ state: 'attached' })
  const currentFrames = () => animations.evaluateAll(images => images.map(image => image.innerHTML).join())
  await phone.until(async () => {
    const previous = await currentFrames()
    await phone.wait(500)
    return (await currentFrames()) === previous
  })
})
