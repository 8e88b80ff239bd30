import { createHash } from 'node:crypto'
import { sandboxSettings } from '../settings'
import { openSandbox } from '../testSandbox'

const sandbox = openSandbox()
const { salt_key, truecaller_salt_key, clientID } = sandboxSettings('')
const sign = (text: string) => ({ Token: createHash('sha256').update(text).digest('hex') })

const askForCode = (mobile: string) => sandbox.get(`client/login_v2/${mobile}/5`, sign(mobile + salt_key))
const sentCode = async (mobile: string): Promise<string> => (await sandbox.get(`sandbox/code?mobile=${mobile}`)).code
const enter = (mobile: string, code: string) => sandbox.get(`client/validateMobileByOTP/${mobile}/${code}/5`)
async function signIn(mobile: string) {
  await askForCode(mobile)
  return (await enter(mobile, await sentCode(mobile))).rows
}
const ofCustomer = ({ contactMappingId, token }: Record<string, string>) =>
  `contactMappingId=${contactMappingId}&parentBusinessId=5&token=${token}`

// The sandbox prints each code on the console.
beforeAll(() => jest.spyOn(console, 'log').mockImplementation())

test('a new number signs in, saves its profile, and signs in again as a known customer', async () => {
  const customer = await signIn('9811122233')
  expect(customer).toMatchObject({ phone: '9811122233', name: 'user', newUser: 1 })
  const profile = { email: '', name: 'Meera Rao', gender: 'Female', dob: '1990-5-3', married: '0', anniversary: '' }
  expect(await sandbox.post(`client/updateProfile?${ofCustomer(customer)}`, profile)).toMatchObject({ status: 1 })
  expect(await signIn('9811122233')).toEqual({
    ...customer,
    name: 'Meera Rao',
    gender: 'Female',
    dob: '1990-05-03',
    newUser: 0,
  })
})

test('a code works once, for five minutes, and only for its own number', async () => {
  await askForCode('9876543210')
  const code = await sentCode('9876543210')
  expect((await enter('9845012345', code)).status).toBe(0)
  await sandbox.control('clock', { minutes: 6 })
  expect((await enter('9876543210', code)).msg).toMatch('expired')
  await askForCode('9876543210')
  const newer = await sentCode('9876543210')
  expect((await enter('9876543210', newer)).status).toBe(1)
  expect((await enter('9876543210', newer)).status).toBe(0)
})

test('after five wrong codes a number is locked for 15 minutes, even if it asks for new ones', async () => {
  for (let tries = 0; tries < 5; tries++) {
    await askForCode('9876543210')
    expect((await enter('9876543210', 'wrong')).status).toBe(0)
  }
  expect((await enter('9876543210', await sentCode('9876543210'))).msg).toMatch('15 minutes')
  expect((await askForCode('9876543210')).msg).toMatch('15 minutes')
  await sandbox.control('clock', { minutes: 16 })
  expect(await signIn('9876543210')).toMatchObject({ name: 'Asha Kulkarni' })
})

test.each([
  ['9000000001', 'locked'],
  ['12345', 'valid'],
])('%s gets no code: the message says "%s"', async (mobile, reason) => {
  expect(await askForCode(mobile)).toMatchObject({ status: 0, msg: expect.stringMatching(reason) })
  expect(await sentCode(mobile)).toBe('')
})

test('a request for a code is refused without the signature of its number', async () => {
  expect(await sandbox.get('client/login_v2/9876543210/5', sign(`9845012345${salt_key}`))).toMatchObject({ status: 0 })
})

test('a WhatsApp link signs in once', async () => {
  const { text: chat } = await sandbox.request(
    'sandbox/whatsapp/919800045500?from=9845012345&text=please%20log%20me%20in',
  )
  const token = /wb_login\/([\w-]+)/.exec(chat)![1]
  const verify = async () =>
    JSON.parse(
      (await sandbox.request('client/verifyWabaLogin', { method: 'POST', body: JSON.stringify({ token }) })).text,
    )
  expect(await verify()).toMatchObject({ status: 1, rows: { name: 'Farhan Siddiqui' } })
  expect(await verify()).toMatchObject({ status: 0 })
})

test('Truecaller signs in the number that its code contains', async () => {
  const check = (authorization_code: string) =>
    sandbox.post(
      'truecaller/oAuthCheck',
      { businessId: '5', client_id: clientID!, authorization_code, code_verifier: 'v' },
      sign(clientID! + truecaller_salt_key),
    )
  expect(await check('sandbox-9876543210')).toMatchObject({ status: 1, rows: { name: 'Asha Kulkarni' } })
  expect(await check('something else')).toMatchObject({ status: 0 })
})

test.each([
  [29, 'Asha Kulkarni', 0],
  [31, 'user', 1],
])('%i days after a deletion request, signing in opens the account of "%s"', async (days, name, newUser) => {
  const customer = await signIn('9876543210')
  await sandbox.get(`client/deleteAccountRequest?${ofCustomer(customer)}&os=I`)
  const confirm = async (code: string) =>
    (await sandbox.get(`client/confirmDeleteAccountOTP?${ofCustomer(customer)}&otp=${code}`)).status
  expect(await confirm('wrong')).toBe(0)
  expect(await confirm(await sentCode('9876543210'))).toBe(1)
  // The phone is signed out, and its token no longer works.
  expect(await sandbox.post(`client/updateProfile?${ofCustomer(customer)}`, { name: 'X' })).toMatchObject({ status: 0 })
  await sandbox.control('clock', { minutes: days * 24 * 60 })
  expect(await signIn('9876543210')).toMatchObject({ name, newUser })
})
