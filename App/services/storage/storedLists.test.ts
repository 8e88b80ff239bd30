import { getData, removeValue, storeData } from './storageHelpers'
import {
  getLottieShownOrder,
  getPreviousInstructions,
  isHomeFeedInAppReviewShown,
  keepLottieShownOrders,
  savePreviousInstructions,
  setHomeFeedInAppReviewShown,
  setLottieShownOrder,
} from './storedLists'

beforeEach(async () => {
  for (const key of ['previous_instructions', 'lottie_shown_order', 'home_feed_in_app_review_shown_orders'])
    await removeValue(key)
})

const save = async (...entries: [number | string, string][]) => {
  for (const [orderId, suggestion] of entries) await savePreviousInstructions({ orderId, suggestion })
  return (await getPreviousInstructions()).map(entry => `${entry.orderId} ${entry.suggestion}`)
}

test('savePreviousInstructions keeps the five newest entries', async () => {
  expect(await save([1, 'a'], [2, 'b'], [3, 'c'], [4, 'd'], [5, 'e'], [6, 'f'])).toEqual([
    '6 f',
    '5 e',
    '4 d',
    '3 c',
    '2 b',
  ])
})

test('savePreviousInstructions keeps one entry for each order and each text', async () => {
  expect(await save([1, 'No onions'], [2, 'Ring twice'], ['1', 'Extra hot'], [3, ' ring TWICE '])).toEqual([
    '3 ring TWICE',
    '1 Extra hot',
  ])
})

test('two simultaneous updates are both stored', async () => {
  await Promise.all([1, 2, '1'].map(orderId => setLottieShownOrder({ orderId, lottieShown: true })))
  expect((await getLottieShownOrder()).map(entry => entry.orderId)).toEqual(['1', 2])
  await Promise.all([keepLottieShownOrders([{ orderId: '2' }]), setLottieShownOrder({ orderId: 3, lottieShown: true })])
  expect((await getLottieShownOrder()).map(entry => entry.orderId)).toEqual([2, 3])
})

test('customers are asked for a review once for each order', async () => {
  expect(await isHomeFeedInAppReviewShown(12)).toBe(false)
  await setHomeFeedInAppReviewShown(12)
  expect([await isHomeFeedInAppReviewShown('12'), await isHomeFeedInAppReviewShown(13)]).toEqual([true, false])
})

test.each(['not JSON', '{"orderId":1}'])('the text %s is read as an empty list and is not overwritten', async text => {
  await storeData('previous_instructions', text)
  expect(await getPreviousInstructions()).toEqual([])
  expect(await savePreviousInstructions({ orderId: 1, suggestion: 'a' })).toBe(false)
  expect(await getData('previous_instructions')).toBe(text)
})
