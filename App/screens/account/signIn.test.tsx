import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { OverlayHost } from '../../Components/sheets/OverlayHost'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { Routes, ScreenProps } from '../../core/routes'
import { onLink } from '../../platform/incomingLinks'
import { phoneNumberHint } from '../../platform/phoneHint'
import { phoneOs } from '../../platform/phoneOs'
import { sendRequest } from '../../platform/sendRequest'
import { onCodeMessage } from '../../platform/smsCode'
import { isTruecallerUsable, signInWithTruecaller } from '../../platform/truecaller'
import type { UserData } from '../../records/user'
import { sha256Hex } from '../../services/api/hashing'
import { getUserData, isLoggedIn, saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { codeFromMessage } from './codeFromMessage'
import { LoginScreen } from './LoginScreen'
import { OTPScreen } from './OTPScreen'
import { requestLoginOtp } from './phoneSignIn'
import { completeCodeSignIn } from './signInCompletion'

jest.mock('../../platform/sendRequest', () => ({ sendRequest: jest.fn() }))
jest.mock('../../platform/outsideLinks', () => ({ openWhatsApp: async () => true }))
jest.mock('../../platform/phoneHint', () => ({ phoneNumberHint: jest.fn() }))
jest.mock('../../platform/smsCode', () => ({ onCodeMessage: jest.fn(() => () => {}) }))
jest.mock('../../platform/truecaller', () => ({ isTruecallerUsable: jest.fn(), signInWithTruecaller: jest.fn() }))

const move = {
  push: jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {}),
  reset: jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {}),
  replace: jest.spyOn(NavigationService, 'replace').mockImplementation(() => {}),
}
const moves = () => Object.entries(move).flatMap(([kind, { mock }]) => mock.calls.map(([name]) => `${kind} ${name}`))

const NEVER = {}
/** What the server replies, by a part of the URL */
let replies: Record<string, object>
const requests = (path: string) => jest.mocked(sendRequest).mock.calls.filter(([, address]) => address.includes(path))

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  resetAppState()
  replies = {}
  jest.mocked(phoneOs).mockReturnValue('android')
  jest.mocked(isTruecallerUsable).mockResolvedValue(false)
  jest.mocked(phoneNumberHint).mockResolvedValue(null)
  jest.mocked(sendRequest).mockImplementation(async (_method, url, _headers, _body, timeout) => {
    const reply = Object.entries({ 'check/whatsapp': { status: 0 }, ...replies }).find(([path]) =>
      url.includes(path),
    )?.[1]
    if (reply === NEVER) await new Promise(resolve => setTimeout(resolve, timeout))
    if (!reply || reply === NEVER) throw new Error('offline')
    return { status: 200, text: JSON.stringify(reply) }
  })
  await setIsLoggedIn(false)
  await saveUserData(null)
})
afterEach(() => jest.useRealTimers())

const wait = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}
async function open(page: ReactElement) {
  render(
    <>
      {page}
      <OverlayHost />
    </>,
  )
  await wait()
}
const openLogin = (params?: Routes['LoginScreen']) =>
  open(<LoginScreen {...({ route: { params } } as ScreenProps<'LoginScreen'>)} />)
const openCode = (nextRoute?: string) =>
  open(<OTPScreen {...({ route: { params: { mobile: '9876543210', nextRoute } } } as ScreenProps<'OTPScreen'>)} />)

const NO_REPLY = 'No reply from the server. Please try again.'
const asha: UserData = { contactMappingId: '1', name: 'Asha', mobileNo: '+919876543210', token: 't', newUser: 0 }

test.each([
  ['123456 is your Brivola code. FA+9qCX9VSu', '123456'],
  ['Order 77: 1234567', '123456'],
  ['Your table is 4218', undefined],
  ['Timeout Error 123456', undefined],
  ['', undefined],
])('codeFromMessage("%s") returns %s', (text, code) => expect(codeFromMessage(text)).toBe(code))

describe('"Send OTP"', () => {
  const tapField = () => fireEvent.press(screen.getByText('+91'))

  test('a number that is picked at once gets its code without another press', async () => {
    jest.mocked(phoneNumberHint).mockResolvedValue('+919876543210')
    replies = { login_v2: { status: 1 } }
    await openLogin({ nextRoute: 'cart' })
    tapField()
    await wait()
    const [[, address, headers]] = requests('login_v2')
    expect(address).toMatch(/client\/login_v2\/9876543210\/5$/)
    expect(headers.get('token')).toBe(sha256Hex('9876543210sandbox-sign-in'))
    expect(move.push).toHaveBeenCalledWith(
      'OTPScreen',
      expect.objectContaining({ mobile: '9876543210', nextRoute: 'cart' }),
    )
  })

  test.each([
    ['', 1, '9876543210'],
    ['90000', 0, '90000'],
  ])('if "%s" was typed before a number is picked, %i codes are sent', async (typed, times, kept) => {
    jest
      .mocked(phoneNumberHint)
      .mockReturnValue(new Promise(resolve => setTimeout(() => resolve('919876543210'), 5000)))
    replies = { login_v2: { status: 1 } }
    await openLogin()
    tapField()
    await wait(1000)
    if (typed) fireEvent.changeText(screen.getByLabelText('Phone number'), typed)
    await wait(5000)
    expect(requests('login_v2/9876543210/')).toHaveLength(times)
    expect(screen.getByLabelText('Phone number').props).toMatchObject({ value: kept, editable: true })
  })

  test('without a reply, a message is shown and the number stays in the field', async () => {
    jest.mocked(phoneOs).mockReturnValue('ios')
    await openLogin()
    fireEvent.changeText(screen.getByLabelText('Phone number'), '0 98765 43210')
    await press('Send OTP')
    expect(screen.getByText(NO_REPLY)).toBeTruthy()
    expect(screen.getByLabelText('Phone number').props.value).toBe('9876543210')
  })

  test.each([
    [{ status: 1, msg: 'Sent' }, true, ['push OTPScreen']],
    [{ status: 0, msg: 'This number is locked' }, true, []],
    [{ status: '1', msg: 'Sent' }, false, []],
  ])('after the reply %j its message is shown: %s', async (reply, isShown, expected) => {
    jest.mocked(phoneOs).mockReturnValue('ios')
    replies = { login_v2: reply }
    await openLogin()
    fireEvent.changeText(screen.getByLabelText('Phone number'), '9876543210')
    await press('Send OTP')
    expect(moves()).toEqual(expected)
    expect(screen.queryByText(reply.msg) !== null).toBe(isShown)
  })
})

describe('the code check', () => {
  const receive = (text: string) => act(async () => jest.mocked(onCodeMessage).mock.calls.at(-1)![0](text))

  test.each([
    [{ ...asha, newUser: 1 }, 'LocationLoadingScreen', true],
    [{ ...asha, name: 'USER' }, 'LoginProfileUpdateScreen', false],
    [{ ...asha, name: undefined }, 'LoginProfileUpdateScreen', false],
  ])('the code of a text message signs in %j and opens %s', async (rows, next, signedIn) => {
    replies = { 'validateMobileByOTP/9876543210/123456/5': { status: 1, rows } }
    await openCode('cart')
    await receive('123456 is your code')
    expect(moves()).toEqual([`reset ${next}`])
    expect(await isLoggedIn()).toBe(signedIn)
    expect(getAppState()).toMatchObject({ isLoggedIn: signedIn, goToCart: signedIn, userData: { phone: '9876543210' } })
    expect(await getUserData()).toMatchObject({ phone: '9876543210', token: 't' })
  })

  test.each([
    { status: 1, rows: { ...asha, token: undefined } },
    { status: 1, rows: [] },
  ])('the reply %j signs nobody in', async reply => {
    replies = { validateMobileByOTP: reply }
    await openCode()
    await receive('123456')
    expect(screen.getByText('Something went wrong')).toBeTruthy()
    expect([moves(), await getUserData()]).toEqual([[], null])
  })

  const follow = (link: string) => act(async () => jest.mocked(onLink).mock.calls.at(-1)![0](link))
  test.each([
    ['signs in a customer who has waited', () => {}, '9876543210', true],
    ['signs in a customer who has gone back', () => screen.unmount(), '9876543210', true],
    [
      'is ignored after a code for another number was requested',
      () => void requestLoginOtp('9000000000'),
      undefined,
      false,
    ],
    [
      'is ignored after a sign-in with WhatsApp',
      async () => {
        await follow('brivola:///wb_login/AbC')
        await press('Log in')
      },
      '9111111111',
      true,
    ],
  ])('a late reply %s', async (_case, act, phone, isSignedIn) => {
    await openLogin()
    await openCode()
    replies = {
      login_v2: { status: 1 },
      verifyWabaLogin: { status: 1, rows: { ...asha, mobileNo: '9111111111' } },
    }
    let reply = (_reply: { status: number; text: string }) => {}
    jest.mocked(sendRequest).mockReturnValueOnce(new Promise(resolve => (reply = resolve)))
    await receive('123456')
    await wait(14_000)
    expect(screen.queryByText(/longer than usual/)).toBeNull()
    await wait(1000)
    expect(screen.getByText(/longer than usual/)).toBeTruthy()
    expect(screen.queryByLabelText('Loading')).toBeNull()
    await act()
    await wait(3000)
    reply({ status: 200, text: JSON.stringify({ status: 1, rows: asha }) })
    await wait()
    expect((await getUserData())?.phone).toBe(phone)
    expect(await isLoggedIn()).toBe(isSignedIn)
    expect(move.reset).toHaveBeenCalledTimes(isSignedIn ? 1 : 0)
  })

  test('if the customer has left the sign-in, a late reply opens no other screen', async () => {
    const navigator = { getRootState: () => ({ routes: [{ name: 'MenuItemDetailScreen' }] }) }
    jest.spyOn(NavigationService, 'getNavigator').mockReturnValueOnce(navigator as never)
    replies = { validateMobileByOTP: { status: 1, rows: asha } }
    await openCode()
    await receive('123456')
    expect([moves(), await isLoggedIn()]).toEqual([[], true])
  })

  test('a pasted code may contain a blank', async () => {
    await openCode()
    fireEvent.changeText(screen.getByLabelText('Code'), '272 644')
    expect(screen.getByLabelText('Code').props.value).toBe('272644')
  })

  test('a new code is offered after 30 seconds', async () => {
    replies = { login_v2: { status: 0, msg: 'Please wait' } }
    await openCode()
    await wait(29_000)
    expect(screen.queryByText('Resend new code')).toBeNull()
    await wait(1000)
    await press('Resend new code')
    expect(screen.getByText('Please wait')).toBeTruthy()
  })

  test('a new code is offered as soon as a code is refused', async () => {
    replies = { validateMobileByOTP: { status: 0, msg: 'Please ask for a new code.' } }
    await openCode()
    await receive('123456')
    expect(screen.getByText('Resend new code')).toBeTruthy()
  })
})

describe('without a reply', () => {
  const openTruecaller = () => {
    jest.mocked(isTruecallerUsable).mockResolvedValue(true)
    jest.mocked(signInWithTruecaller).mockResolvedValue({ authorizationCode: 'a', codeVerifier: 'v' })
    return openLogin()
  }
  const askForCode = async () => {
    jest.mocked(phoneOs).mockReturnValue('ios')
    await openLogin()
    fireEvent.changeText(screen.getByLabelText('Phone number'), '9876543210')
    await press('Send OTP')
  }
  const askAgain = async () => {
    await openCode()
    await wait(30_000)
    await press('Resend new code')
  }
  test.each([
    ['Send OTP', 'login_v2', askForCode, NO_REPLY],
    ['Resend new code', 'login_v2', askAgain, NO_REPLY],
    ['Truecaller', 'oAuthCheck', openTruecaller, NO_REPLY],
    ['WhatsApp', 'verifyWabaLogin', () => openLogin({ whatsappLoginToken: 'AbC' }), 'Login link expired'],
  ])('%s shows a message after 15 seconds, and no spinner', async (_case, path, start, text) => {
    replies = { [path]: NEVER }
    await start()
    await wait(600)
    expect(screen.getByLabelText('Loading')).toBeTruthy()
    await wait(15_000)
    expect(screen.getByText(text)).toBeTruthy()
    expect(screen.queryByLabelText('Loading')).toBeNull()
  })
})

describe('Truecaller', () => {
  beforeEach(() => jest.mocked(isTruecallerUsable).mockResolvedValue(true))

  test.each([
    ['ERROR_TYPE_USER_DENIED', false],
    ['ERROR_TYPE_NETWORK', true],
  ])('the automatic try shows no error; after a press, %s shows one: %s', async (error, isShown) => {
    jest.mocked(signInWithTruecaller).mockResolvedValue({ error })
    await openLogin()
    await wait(500)
    expect(signInWithTruecaller).toHaveBeenCalledTimes(1)
    expect(screen.queryByText(/Truecaller Authentication Failed/)).toBeNull()
    await press('Continue with Truecaller')
    await wait(300)
    expect(screen.queryByText(/Truecaller Authentication Failed/) !== null).toBe(isShown)
  })

  test.each([
    [{ status: 1, rows: asha }, 'android', ['replace CartScreenV2']],
    [{ status: 1, rows: { ...asha, newUser: '1' } }, 'android', ['push LoginProfileUpdateScreen']],
    [{ status: 1, rows: { ...asha, name: 'user' } }, 'ios', ['replace LoginProfileUpdateScreen']],
    [{ status: '1', rows: asha }, 'android', []],
  ] as const)('on the way to the cart, the reply %j on %s leads to %j', async (reply, phone, expected) => {
    jest.mocked(phoneOs).mockReturnValue(phone)
    jest.mocked(signInWithTruecaller).mockResolvedValue({ authorizationCode: 'a', codeVerifier: 'v' })
    replies = { oAuthCheck: reply }
    await openLogin({ nextRoute: 'cart' })
    await wait(500)
    expect(requests('oAuthCheck')[0][2].get('token')).toBe(sha256Hex('sandbox-clientsandbox-truecaller'))
    expect(moves()).toEqual(expected)
  })
})

describe('WhatsApp', () => {
  test.each([
    ['a-_b', 1],
    ['not a key', 0],
  ])('with the key "%s", %i requests ask whether WhatsApp is offered', async (jwt_secret_key, times) => {
    const settings = (globalThis as { APP_SETTINGS?: object }).APP_SETTINGS
    Object.assign(globalThis, { APP_SETTINGS: { ...settings, jwt_secret_key } })
    await openLogin()
    Object.assign(globalThis, { APP_SETTINGS: settings })
    expect(requests('check/whatsapp')).toHaveLength(times)
    expect(screen.getByText('Sign in to your account')).toBeTruthy()
  })

  const follow = (link: string) => act(async () => jest.mocked(onLink).mock.calls.at(-1)![0](link))
  const offer = { status: '1', whatspp_number: '919800045500' }

  test('the button is shown only if the server offers it', async () => {
    await openLogin({ whatsappApiResponse: { status: '0' } })
    expect(screen.queryByText('Continue with')).toBeNull()
    screen.unmount()
    await openLogin({ whatsappApiResponse: offer })
    expect(screen.getByRole('button', { name: 'Continue with WhatsApp' })).toBeTruthy()
  })

  test('a link signs in with its unchanged token after "Log in", and shows a success message first', async () => {
    replies = { verifyWabaLogin: { status: '1', rows: asha } }
    await openLogin({ whatsappApiResponse: offer })
    await press('Continue with WhatsApp')
    await follow('http://sandbox.test/wb_login/')
    expect(requests('verifyWabaLogin')).toEqual([])
    await follow('brivola:///wb_login/AbC-9')
    expect(requests('verifyWabaLogin')[0][3]).toBe('{"token":"AbC-9"}')
    await press('Log in')
    expect(screen.getByText('WhatsApp Login Successful!')).toBeTruthy()
    expect(await isLoggedIn()).toBe(true)
    await wait(1700)
    expect(moves()).toEqual([])
    await wait(100)
    expect(moves()).toEqual(['reset LocationLoadingScreen'])
  })

  test('a link asks first, and "Cancel" changes nothing', async () => {
    replies = { verifyWabaLogin: { status: 1, rows: asha } }
    const returnTo = jest.spyOn(NavigationService, 'returnTo')
    await openLogin()
    const state = getAppState()
    await follow('brivola:///wb_login/AbC')
    await follow('brivola:///wb_login/AbC')
    await wait(3000)
    expect(screen.queryByText('Log in as 98765 43210?')).toBeTruthy()
    await press('Cancel')
    await wait(3000)
    expect(screen.queryByText('Log in as 98765 43210?')).toBeNull()
    expect(requests('verifyWabaLogin')).toHaveLength(1)
    expect(screen.queryByText('WhatsApp Login Successful!')).toBeNull()
    expect([moves(), returnTo.mock.calls, await getUserData()]).toEqual([[], [], null])
    expect(getAppState()).toEqual(state)
  })

  test('a link that has opened the app signs in after "Log in"', async () => {
    replies = { verifyWabaLogin: { status: 1, rows: asha } }
    await openLogin({ whatsappLoginToken: 'AbC' })
    await wait(400)
    await press('Log in')
    await wait(1800)
    expect([await isLoggedIn(), moves()]).toEqual([true, ['reset LocationLoadingScreen']])
  })

  test('an answer is ignored if the customer has signed in otherwise in the meantime', async () => {
    replies = { verifyWabaLogin: { status: 1, rows: asha } }
    await openLogin({ whatsappLoginToken: 'AbC' })
    await wait(400)
    await act(() => completeCodeSignIn({ ...asha, token: 'own' }, '9000000000'))
    await press('Log in')
    await wait(1800)
    expect(await getUserData()).toMatchObject({ token: 'own', phone: '9000000000' })
  })

  test.each([
    ['"Cancel"', { status: 1, rows: asha }, 'Cancel'],
    ['an expired link', { status: 0 }, 'Back'],
  ])('if a link has opened the app on an iPhone, guests can go on after %s', async (_case, reply, button) => {
    jest.mocked(phoneOs).mockReturnValue('ios')
    replies = { verifyWabaLogin: reply }
    const openAsGuest = jest.fn()
    await openLogin({ nextRoute: 'current location', whatsappLoginToken: 'AbC', openAsGuest })
    await wait(400)
    expect(openAsGuest).not.toHaveBeenCalled()
    await press(button)
    expect(openAsGuest).toHaveBeenCalledTimes(1)
  })

  test.each([
    [{ status: 0, msg: 'null', message: 'Used already' }, 'Used already'],
    [{ status: 0 }, 'Login link expired'],
    [undefined, 'Login link expired'],
  ])('a link with the reply %j shows "%s"', async (reply, text) => {
    if (reply) replies = { verifyWabaLogin: reply }
    await openLogin({ whatsappLoginToken: 'AbC' })
    await wait(300)
    expect(screen.getByText(text)).toBeTruthy()
    expect(moves()).toEqual([])
  })
})
