import { referralCodeIn } from './referralCode'

test.each([
  ['utm_source=x&referrer=AB12', 'AB12'],
  ['utm_referrer=XY9&referrer=AB12', 'XY9'],
  ['referrer=&referrer=AB%2012', 'AB%2012'],
  ['utm_source=google-play&utm_medium=organic', undefined],
  ['referrer=', undefined],
])('referralCodeIn("%s") returns %s', (referrer, code) => expect(referralCodeIn(referrer)).toBe(code))
