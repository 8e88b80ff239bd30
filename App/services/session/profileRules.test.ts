import {
  checkProfileDates,
  checkProfileEmail,
  checkProfileName,
  dateFromText,
  dateText,
  emptyDate,
  type ProfileDate,
} from './profileRules'

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-09T20:00:00+05:30') }))
afterEach(() => jest.useRealTimers())

test.each([
  ['', 'Please enter your name'],
  ['   ', 'Please enter your name'],
  ['A', 'Please enter valid name'],
  ['Asha Kulkarni', ''],
  [' Asha ', ''],
  ["D'Souza", ''],
  ['J. Rao', ''],
  ["Ab. Cde'", ''],
  ['J. R. Rao', 'Please enter valid name'],
  ['Asha2', 'Please enter valid name'],
  ['आशा', 'Please enter valid name'],
])('checkProfileName("%s") returns "%s"', (name, problem) => expect(checkProfileName(name)).toBe(problem))

test.each([
  ['', true],
  ['asha@example.com', true],
  [' a.s-h_a@mail.example.in ', true],
  ['asha@example.c', false],
  ['asha@example.kitchen', false],
  ['asha.example.com', false],
  ['asha kul@example.com', false],
])('the e-mail address "%s" is valid: %s', (email, passes) =>
  expect(checkProfileEmail(email)).toBe(passes ? '' : 'Please enter valid email id'),
)

const date = (text: string): ProfileDate => {
  const [day = '', month = '', year = ''] = text.split('/')
  return { day, month, year }
}

test.each([
  ['', '', ''],
  ['17/08/1991', '02/12/2018', ''],
  ['31/04/1990', '', ''],
  ['09/03/2026', '', ''],
  ['17', '', 'Please enter valid DOB month'],
  ['/08/1991', '', 'Please enter valid DOB date'],
  ['17/08/91', '', 'Please enter valid DOB year'],
  ['17/08/1991', '2/0/2018', 'Please enter valid anniversary month'],
  ['', '2/12', 'Please enter valid anniversary year'],
  ['10/03/2026', '', 'Date of Birth cannot be in the future'],
  ['', '10/03/2026', 'Anniversary date cannot be in the future'],
  ['17/08/1991', '17/08/1991', 'Date of Birth should be less than Anniversary'],
])('for the birthday "%s" and the anniversary "%s", checkProfileDates returns "%s"', (dob, anniversary, problem) =>
  expect(checkProfileDates(date(dob), date(anniversary), 'Date of Birth')).toBe(problem),
)

test('dateText adds no zeros, and dateFromText reads "0000-00-00" as no date', () => {
  expect(dateText(date('3/5/1990'))).toBe('1990-5-3')
  expect(dateText(emptyDate)).toBe('')
  expect(dateFromText('1991-08-17')).toEqual(date('17/08/1991'))
  expect([undefined, '', '0000-00-00'].map(dateFromText)).toEqual([emptyDate, emptyDate, emptyDate])
})
