import type { RewardRecord } from '../../records/reward'
import { expiryText } from '../../services/texts/expiryText'
import {
  currentBalanceText,
  hasExpiredUnused,
  priceText,
  rewardLook,
  type RewardPlace,
  rewardStatus,
  usableCode,
} from './rewardLook'

test.each<[RewardPlace, string]>([
  [{ source: 'track_order', type: 2 }, 'order'],
  [{ type: '2', isScratchable: true }, 'scratch'],
  [{ type: 2, isScratchable: true, isDetailView: true }, 'scratch'],
  [{ type: '1', isDetailView: true }, 'detail'],
  [{ type: 1 }, 'available'],
  [{ type: '2' }, 'own'],
  [{ type: 3, isScratchable: true }, 'upcoming'],
  [{ type: '4' }, 'own'],
])('rewardLook of %j is %s', (place, look) => expect(rewardLook(place)).toBe(look))

const at = new Date(2026, 11, 22).getTime()
const open = expiryText('2026-12-31 00:00:00', 'Expires in', at)
const expired = expiryText('2026-12-01 00:00:00', 'Expires in', at)

test.each<[string, RewardRecord, string, typeof open, string | undefined, string | undefined, boolean]>([
  ['owned', { promo_code: 'CAKE' }, '2', open, 'CAKE', 'Expires in 9 days', false],
  ['owned without a code', { promo_code: 'null' }, '2', open, undefined, 'Expires in 9 days', false],
  ['used', { promo_code: 'CAKE', redeemed: 1 }, '2', open, undefined, 'Redeemed', false],
  ['used and expired', { promo_code: 'CAKE', redeemed: 1 }, '4', expired, undefined, 'Redeemed', false],
  ['expired unused', { promo_code: 'CAKE', redeemed: 0 }, '2', expired, undefined, 'Expired', true],
  ['in the list of past rewards', { promo_code: 'CAKE' }, '4', open, undefined, 'Expired', true],
  ['available', {}, '1', undefined, undefined, undefined, false],
])('code, status and colour of a reward that is %s', (_, reward, type, expiry, code, status, isGrey) => {
  expect(usableCode(reward, type, expiry)).toBe(code)
  expect(rewardStatus(reward, type, expiry)?.text).toBe(status)
  expect(hasExpiredUnused(reward, type, expiry)).toBe(isGrey)
})

test('usableCode prefers the code from the reply to revealing the reward', () => {
  expect(usableCode({ promo_code: 'OLD' }, 2, open, { promo_code: 'NEW' })).toBe('NEW')
})

test('priceText needs a number; currentBalanceText falls back to points', () => {
  expect(priceText({ wallet_amount: '250' }, '3', 'Slices')).toBe('Unlocks at 250 Slices')
  expect(priceText({ wallet_amount: 250 }, '1', 'Slices')).toBe('Unlock using 250 Slices')
  expect(['0', '', 'free'].map(wallet_amount => priceText({ wallet_amount }, 1, 'Slices'))).toEqual(
    Array(3).fill(undefined),
  )
  expect(currentBalanceText('2.00', 'Slices')).toBe('Current Balance: 2 Slices')
  expect([1, 1.5, null].map(coins => currentBalanceText(coins))).toEqual([
    'Current Balance: 1 Point',
    'Current Balance: 1.5 Points',
    'Current Balance: 0 Point',
  ])
})
