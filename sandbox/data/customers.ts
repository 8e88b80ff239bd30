/*
 * Makes the records of the sandbox's customers: a fixed list of four, and new ones on demand. Both
 * go through `customer`, which derives ids and tokens from one number and fills the rest with the
 * values of an empty profile.
 */
import type { UserData } from '../../App/records/user'

/** The record that sign-in returns. `locked` is only for the sandbox. */
export type Customer = UserData & { phone: string; locked: boolean }

/**
 * The leading digit keeps the three ids of a customer apart: "0001" gives 50001, 70001 and 90001.
 * `own` is spread last, so it can replace any of the defaults.
 */
const customer = (number: string, phone: string, own: Partial<Customer>): Customer => ({
  contactMappingId: `5${number}`,
  contactId: `7${number}`,
  id: `9${number}`,
  token: `sandbox-token-${number}`,
  api_token: `sandbox-shop-token-${number}`,
  mobileNo: phone,
  phone,
  name: 'user',
  email: '',
  gender: '',
  dob: '0000-00-00',
  anniversary: '0000-00-00',
  married: '0',
  newUser: 0,
  locked: false,
  ...own,
})

/**
 * Numbers and phone numbers must not repeat; `data.test.ts` checks that.
 */
export const customers: Customer[] = [
  // Orders every Friday and has addresses, past orders and coins.
  customer('0001', '9876543210', {
    name: 'Asha Kulkarni',
    email: 'asha@example.com',
    gender: 'Female',
    dob: '1991-08-17',
    married: '1',
    anniversary: '2018-12-02',
  }),
  customer('0002', '9845012345', { name: 'Farhan Siddiqui', email: 'farhan@example.com', gender: 'Male' }),
  // Has never ordered.
  customer('0003', '9123456780', { newUser: 1 }),
  customer('0004', '9000000001', { name: 'Rohan Mehta', email: 'rohan@example.com', gender: 'Male', locked: true }),
]

/**
 * Pads the number to four digits, so 5 becomes "0005". The caller has to pass a number that isn't
 * taken, as 1 to 4 are, and has to store the record, which isn't added to the list here.
 */
export const newCustomer = (phone: string, number: number): Customer =>
  customer(String(number).padStart(4, '0'), phone, { newUser: 1 })
