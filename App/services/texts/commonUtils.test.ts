import {
  capitalizeFirstLetterInString,
  extractYoutubeVideoId,
  fixDecimalPoints,
  getFirstName,
  isNullOrEmpty,
  isURL,
  isValidNumber,
  isValidSixDigitOTP,
  isValidVal,
  nextValidMultiple,
  mobileDigits,
  removeCountryCode,
  validateName,
} from './commonUtils'

test.each([
  // Columns: value, isValidVal, isValidNumber, isNullOrEmpty.
  [undefined, false, false, true],
  [null, false, false, true],
  ['', false, false, true],
  ['null', false, false, true],
  [' Undefined ', false, false, false],
  ['NULL', false, false, false],
  [0, true, false, true],
  ['0', true, false, false],
  ['0.0', true, true, false],
  [' 12 ', true, true, false],
  ['12a', true, false, false],
  ['  ', true, true, false],
  [[], true, true, true],
])('isValidVal, isValidNumber and isNullOrEmpty for %j return %s, %s and %s', (value, valid, number, empty) => {
  expect([isValidVal(value), isValidNumber(value), isNullOrEmpty(value)]).toEqual([valid, number, empty])
})

test.each([
  [12, 12],
  ['12.50', 12.5],
  [12.499, 12.5],
  [2.999, 3],
  ['249.994 only', 249.99],
  ['free', Number.NaN],
])('fixDecimalPoints(%j) returns %d', (value, shown) => {
  expect(fixDecimalPoints(value)).toBe(shown)
})

test.each([
  ['+919876543210', '9876543210'],
  ['+1919876543210', '9876543210'],
  ['9876543210', '9876543210'],
  [9876543210, '9876543210'],
  ['+91 (0)98765-43210', '9876543210'],
  ['+14155552671', '+14155552671'],
  ['call +919876543210', 'call +919876543210'],
  ['', ''],
  [undefined, ''],
])('removeCountryCode(%j) returns %j', (phone, number) => {
  expect(removeCountryCode(phone)).toBe(number)
})

test.each(['9876543210', '+91 9876543210', '919876543210', '09876543210', '0091 9876543210'])(
  'mobileDigits reads %s while it is typed',
  typed => {
    expect([...typed].reduce((shown, key) => mobileDigits(shown + key), '')).toBe('9876543210')
  },
)

test.each([
  ['+91 98765 43210', '9876543210'],
  ['919876543210', '9876543210'],
  ['098765 43210', '9876543210'],
  ['00919876543210', '9876543210'],
  ['9123456789', '9123456789'],
  ['91234', '91234'],
  ['0987', '0987'],
  [null, ''],
])('mobileDigits(%j) returns %j', (phone, number) => {
  expect(mobileDigits(phone)).toBe(number)
})

test.each([
  ['Asha', true],
  [' J. R. Rao ', true],
  ["Mary-Ann O'Neil", true],
  ['Rao, Asha', true],
  ['', false],
  ['Asha.', false],
  ['Mary--Ann', false],
  ['Rao ,Asha', false],
  ['Asha 2', false],
  ['Zoë', false],
])('validateName(%j) returns %s', (name, accepted) => {
  expect(validateName(name)).toBe(accepted)
})

test('validateName refuses a very long name quickly', () => {
  const start = performance.now()
  expect(validateName(`${'a. '.repeat(50_000)}!`)).toBe(false)
  expect(performance.now() - start).toBeLessThan(5000)
})

test.each([
  ['https://youtu.be/a1B2c3D4e5F?t=42', 'a1B2c3D4e5F'],
  ['https://www.youtube.com/watch?v=a1B2c3D4e5F&list=x', 'a1B2c3D4e5F'],
  ['https://www.youtube.com/embed/a1B2c3D4e5F#start', 'a1B2c3D4e5F'],
  ['https://youtu.be/a1B2c3D4e5', false],
  ['https://brivola.test/menu', false],
])('extractYoutubeVideoId(%j) returns %j', (address, id) => {
  expect(extractYoutubeVideoId(address)).toBe(id)
})

test('nextValidMultiple, getFirstName, capitalizeFirstLetterInString, isValidSixDigitOTP and isURL', () => {
  expect([nextValidMultiple(7, 3), nextValidMultiple(9, 3)]).toEqual([9, 9])
  expect([getFirstName('Asha Rao'), getFirstName(undefined)]).toEqual(['Asha', ''])
  expect(capitalizeFirstLetterInString('extra  cheese pizza')).toBe('Extra  Cheese Pizza')
  expect(['123456', '12345', '1234567', '12345a'].map(isValidSixDigitOTP)).toEqual([true, false, false, false])
  expect(['https://a.test/x', 'ftp://a', 'javascript:x', 'http://a b'].map(isURL)).toEqual([true, true, false, false])
})
