import { sanitiseAmount, billDiscount, reachesMinimum, offerFor, withMinimumBill, payableOf } from './billMaths'
import { metresBetween, outletDistance } from './outletDistance'

test.each([
  ['₹1250', '1250'],
  ['₹', ''],
  ['0', undefined],
  ['05', undefined],
  ['0.5', '0.5'],
  ['12.', '12.'],
  ['12.34', '12.34'],
  ['1.234', undefined],
  ['₹ 12 500', '12500'],
  ['₹125000', undefined],
  ['1-2', undefined],
])('the typed text "%s" gives the amount %s', (typed, amount) => expect(sanitiseAmount(typed)).toBe(amount))

const offer = (MOV: string | null, id = MOV) => ({ id, MOV, discount_pct: '10' })

test.each([
  ['750', [offer('0'), offer('500'), offer('1000')], '500', true],
  ['100', [offer('0'), offer('500')], '0', true],
  ['500', [offer('500', 'former'), offer('500', 'later')], 'later', true],
  ['300', [offer('1000'), offer('500')], '1000', false],
  ['', [offer('1000'), offer('0')], '1000', false],
  [undefined, [offer('1000'), offer('0')], undefined, false],
  ['1', [offer(null, 'only')], 'only', true],
  ['0.', [offer(null, 'only')], 'only', false],
])('a bill of "%s" gets the right offer', (amount, offers, id, isPayable) => {
  const chosen = offerFor(withMinimumBill(offers), amount)
  expect([chosen?.id, reachesMinimum(amount ?? '', chosen)]).toEqual([id, isPayable])
})

test.each([
  ['333', '10', 0, 33.3, 299.7],
  ['99.99', '12.5', 0, 12.5, 87.49],
  ['500', '', 20, 0, 500],
  ['500', '10', 20, 52, 448],
  ['', '10', 20, 0, 0],
])('a bill of ₹%s with a discount of %s%% and a tip of ₹%d', (amount, discount_pct, tip, discount, payable) => {
  const offer = { discount_pct }
  expect([billDiscount(amount, offer, tip), payableOf(amount, offer, tip)]).toEqual([discount, payable])
})

test.each([
  [99, "You're 99 metres away from the outlet", false],
  [100, "You're 100 metres away from the outlet", true],
  [1500, "You're 1.5 km away from this location", true],
])('the text for %d metres', (metres, text, isFar) => expect(outletDistance(metres)).toEqual({ text, isFar }))

test('the distance between two positions in metres', () => {
  const outlet = { latitude: '18.5051', longitude: '73.8409' }
  expect(metresBetween(outlet, { latitude: 18.5051, longitude: 73.8504 })).toBeCloseTo(1003, -1)
})
