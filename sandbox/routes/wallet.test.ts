/*
 * Checks how coins are earned, spent and lost, and what they buy: rewards with promo codes, levels
 * and referral bonuses. `order` fills a cart and leaves the paying to its caller, so a test can
 * look at the bill or try a code first. Coins and levels move only when the clock passes certain
 * points, which is why the tests advance it before they read the wallet again.
 */
import type { RewardRecord } from '../../App/records/reward'
import { openSandbox } from '../testSandbox'

const { request, get, post, control } = openSandbox()

const asha = { contactMappingId: '50001', token: 'sandbox-token-0001' }
const farhan = { contactMappingId: '50002', token: 'sandbox-token-0002' }
const lavaCake = { itemId: '2201', parentItemId: '0', qty: '1', subItems: [] }

const ask = (path: string, fields: Record<string, string> = {}, who = asha) =>
  get(`${path}?${new URLSearchParams({ businessId: '421', ...who, ...fields })}`)
/**
 * This route takes its token in a header and a JSON text as its body, so it goes through `request`
 * and the reply is parsed here. The customer's id is spread last and can't be replaced by
 * `fields`.
 */
const purchase = async (fields: object, who = asha) => {
  const body = JSON.stringify({ parentBusinessId: '5', ...fields, contactMappingId: who.contactMappingId })
  const headers = { 'Content-Type': 'multipart/form-data', token: who.token }
  return JSON.parse((await request('client/purchase_rewards', { method: 'POST', headers, body })).text)
}
const wallet = (who = asha) => ask('client/getWalletDetails', {}, who)
const coins = async (who = asha) => Number((await wallet(who)).walletDetails[0].available)

async function order(cakes: number, code?: string) {
  const items = Array.from({ length: cakes }, () => lavaCake)
  const cart = { ...asha, businessId: '421', action: 'add', orderType: '2', cart: JSON.stringify({ items }) }
  const { orderId } = (await post('client/cart', cart)).rows.orderDetails[0]
  const applied = code && (await ask('client/applyPromo', { orderId, action: '1', promoCode: code }))
  // An add without items changes nothing and returns the current bill, here with the discount of
  // the code that was just applied.
  const { rows } = await post('client/cart', { ...cart, cart: '{"items":[]}' })
  // `pay` is a function, so the order stays an open cart until a test calls it. Cakes from an
  // unpaid order are still there when the next one is filled.
  return { orderId, applied, bill: rows.orderDetails[0], pay: () => ask('pay/process', { orderId, pg: 'cod' }) }
}

beforeEach(() => control('clock', { at: '2026-12-22T19:00:00+05:30' }))

test('a reward costs coins, and its code works once, under its conditions', async () => {
  const before = await coins()
  const { customer_rewards } = await purchase({ reward_id: '82' })
  const { promo_code }: RewardRecord = customer_rewards[0]
  expect(await coins()).toBe(before - 70)
  const small = await order(1, promo_code)
  expect(small.applied).toMatchObject({ status: 0, msg: expect.stringContaining('₹240 more') })
  // The cake from `small` is still in the cart, so this makes four. At 109 each they come to 436,
  // enough for the minimum of 109 + 240 = 349 that one cake missed.
  const large = await order(3, promo_code)
  expect([large.applied.status, large.bill.discount]).toEqual([1, '75'])
  await large.pay()
  // Four more cakes rule out the minimum as the reason: the code is refused because it has been
  // used.
  expect((await order(4, promo_code)).applied).toMatchObject({ status: 0 })
  expect((await post('client/getPromoList', asha)).promo_list).not.toContainEqual(
    expect.objectContaining({ code: promo_code }),
  )
  const headers = { token: asha.token }
  const past = JSON.parse((await request('client/get_expired_redeemed_rewards', { method: 'POST', headers })).text)
  expect(past.rewards.filter(({ redeemed }: RewardRecord) => redeemed === 1)).toContainEqual(
    expect.objectContaining({ promo_code }),
  )
})

test('rewards are refused without enough coins, or if they belong to another customer', async () => {
  expect(await purchase({ reward_id: '86' })).toMatchObject({ status: 0, msg: expect.stringContaining('coins') })
  const { orderId, pay } = await order(3)
  await pay()
  const { reward } = await post('client/getOrderReward', { ...asha, orderId })
  // The reward comes without its code until its owner claims it through `purchase`.
  expect(reward).toMatchObject({ scratch: '0', promo_code: '' })
  expect(await purchase({ reward_id: reward.vemo_reward_id }, farhan)).toMatchObject({ status: 0 })
  const { promo_code } = await purchase({ reward_id: reward.vemo_reward_id, order_id: orderId })
  expect(promo_code).toMatch(/^\w+$/)
  await control('clock', { minutes: 11 * 24 * 60 })
  // Eleven days later even its owner is told that it has expired.
  expect(await purchase({ reward_id: reward.vemo_reward_id })).toMatchObject({ msg: 'This reward has expired.' })
  // An order's reward is withdrawn if the order is rejected.
  await control('record', { order: orderId, set: { deliveryStatus: '4' } })
  expect(await post('client/getOrderReward', { ...asha, orderId })).toMatchObject({ status: 0 })
})

test('a completed order lifts its customer to the next level', async () => {
  expect(await wallet()).toMatchObject({ userCurrentLevel: '2', walletDetails: [{ nextTitle: 'Whole Pie' }] })
  const { pay } = await order(5)
  await pay()
  // Paying isn't enough to rise a level. The order has to be completed, which takes these ten
  // minutes.
  await control('clock', { minutes: 10 })
  expect(await wallet()).toMatchObject({ userCurrentLevel: '3', walletDetails: [{ nextTitle: 'Pizzaiolo' }] })
})

test('coins expire if no new ones are earned, and all transactions are listed, ten to a page', async () => {
  const { expired, available } = (await wallet(farhan)).walletDetails[0]
  expect([expired.slice(0, 10), available]).toEqual(['2026-12-26', '45'])
  // Five days lead from 22 to 27 December, past the expiry on the 26th. The 45 coins are then
  // booked as a transaction of their own, at the top of the list.
  await control('clock', { minutes: 5 * 24 * 60 })
  expect(await coins(farhan)).toBe(0)
  const { txn_details } = await ask('client/getWalletTxnDetails', { page: '0' }, farhan)
  expect(txn_details[0]).toMatchObject({ amount: '45', txn_type: '3', remarks: 'Expired' })

  const pages = await Promise.all(['0', '1', '2'].map(page => ask('client/getWalletTxnDetails', { page })))
  // Pages count from 0. Asha's 13 transactions fill one page and leave three for the next; a page
  // past the end is empty and no error.
  expect(pages.map(page => page.txn_details.length)).toEqual([10, 3, 0])
})

test('a referral code gives coins to both customers, once', async () => {
  const [{ referralCode }] = (await ask('client/getProfile')).rows
  const newcomer = { contactMappingId: '50003', token: 'sandbox-token-0003' }
  const before = await coins()
  // The code is sent in capitals, so its case must not matter. The second call is the same request
  // again and must not add another 50 coins to either wallet.
  const join = () =>
    post('client/updateProfile', { ...newcomer, name: 'Meera', referralCode: referralCode.toUpperCase() })
  await join()
  await join()
  expect([await coins(), await coins(newcomer)]).toEqual([before + 50, 50])
})
