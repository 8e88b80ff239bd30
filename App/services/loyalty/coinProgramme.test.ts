import type { MilestoneRecord, WalletData, WalletDetailsReply } from '../../records/reward'
import {
  coinText,
  getProgramTitle,
  getWalletName,
  levelBadge,
  levelCriteria,
  levelMessage,
  levelProgress,
  milestoneCriteriaText,
  nextLevel,
  rateText,
} from './coinProgramme'

test('names and amounts of coins, with and without values from the server', () => {
  expect([getWalletName({ walletName: 'Slices' }), getWalletName({ walletName: 'null' })]).toEqual([
    'Slices',
    'Brivola Vavaz Coins',
  ])
  expect([getProgramTitle({}, true), getProgramTitle({ rewardProgramName: 'Club' }, true)]).toEqual([
    'Brivola Vavaz Rewards',
    'Club',
  ])
  expect(getProgramTitle({ walletName: 'Slices', rewardProgramName: 'Club' }, false)).toBe('Slices')
  expect(rateText('Slices')).toBe('1 Slice = ₹1')
  expect([12.5, '12.00', '0', '', null, 'many'].map(coinText)).toEqual(['12.5', '12', '0', '0', '0', '0'])
})

test.each<[string, MilestoneRecord, string, string, boolean, number]>([
  ['half way', { min_orders: '100', max_orders: '300' }, '200', '1', true, 50],
  ['at its upper end', { min_orders: '100', max_orders: '300' }, '300', '2', true, 100],
  ['not reached', { min_orders: '300', max_orders: '500' }, '200', '1', false, 0],
  ['without an upper end', { min_orders: '100', max_orders: '0' }, '9000', '1', true, 0],
  ['before the first level', { min_orders: '0', max_orders: '300' }, '200', '0', false, 0],
])('levelProgress of a level %s', (_, level, LTV, current, isReached, filled) => {
  expect(levelProgress(level, { LTV }, current)).toEqual({ isReached, filled })
})

test.each<[string, WalletData, string, string]>([
  ['2', { LTV: '250', nextMinOrders: '600', nextTitle: 'Gold' }, '1', 'Order worth ₹350 more to reach Gold level'],
  ['1', { LTV: '0', nextMinOrders: '600' }, '1', 'Order worth ₹600  to reach next level'],
  [
    '1',
    { LTV: '3', nextMinOrders: '5', nextTitle: 'Gold', milestone_type: '1' },
    '1',
    'Order 2 more times to reach Gold level',
  ],
  ['1', { LTV: '0', nextMinOrders: '1', milestone_type: 1 }, '1', 'Order 1 time to reach next level'],
  [
    '2',
    { LTV: '250', nextMinOrders: '600', nextTitle: 'Gold', milestone_type: '2' },
    '1',
    'Collect 350 more Slices to reach Gold level',
  ],
  ['1', { LTV: '0', nextMinOrders: '1', milestone_type: 2 }, '1', 'Collect 1 Slice to reach next level'],
  ['1', { LTV: '600', nextMinOrders: '600' }, '1', 'Start ordering to upgrade your level and earn rewards.'],
  ['0', { LTV: '600', nextMinOrders: '' }, '0', 'Start ordering to upgrade your level and earn Slices.'],
  ['4', {}, '0', 'Hurray! You have reached the top level. Keep ordering to earn more Slices.'],
])('levelMessage on level %s with %j and rewards %s: %s', (level, wallet, rewards, text) => {
  const reply: WalletDetailsReply = { walletDetails: [{ rewards }], walletName: 'Slices', total_milestones_steps: 4 }
  const { before, amount = '', after = '' } = levelMessage(reply, wallet, level)
  expect(before + amount + after).toBe(text)
})

const upgrade = 'Order more to upgrade your level'
test.each([
  ['2', ['Achieved', 'You are here', upgrade, undefined], '3'],
  ['0', [upgrade, undefined, undefined, undefined], '1'],
  [undefined, [upgrade, undefined, undefined, undefined], '1'],
  ['4', ['Achieved', 'Achieved', 'Achieved', 'You are here'], '5'],
])('on level %s, the badges of the four levels are %j, and nextLevel is %s', (current, badges, open) => {
  expect(['1', '2', '3', '4'].map(milestone_step => levelBadge({ milestone_step }, current))).toEqual(badges)
  expect(nextLevel(current)).toBe(open)
})

test.each([
  ['1', '3', '5', 'Min 3 orders are required to achieve this milestone'],
  ['2', '50', '90', 'Min 50 and max 90 wallet amount is required to achieve this milestone'],
  ['2', '50', '0', 'Min 50  wallet amount is required to achieve this milestone'],
  ['3', '100', '900', 'Reach this milestone by placing orders worth at least ₹100 and up to ₹900'],
  ['3', '0', '900', 'Reach this milestone by placing orders worth up to ₹900'],
  ['3', '100', '', 'Reach this milestone by placing orders worth at least ₹100'],
  ['', '1', '2', ''],
])('milestoneCriteriaText for type %s from %s to %s: %s', (type, min, max, text) => {
  expect(milestoneCriteriaText(min, max, type)).toBe(text)
})

test('levelCriteria leaves out lines with missing values', () => {
  const reply = { walletDetails: [{ milestone_type: '1' }], walletName: 'Slices' }
  expect(levelCriteria({ min_orders: '3', max_orders: '' }, reply)).toEqual([])
  expect(levelCriteria({ min_orders: '3', max_orders: '0', allocation_pct: 5, redemption_pct: 20 }, reply)).toEqual([
    'Min 3 orders are required to achieve this milestone',
    expect.stringContaining('Slices worth 5%'),
  ])
})
