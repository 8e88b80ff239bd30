/*
 * Checks which addresses the phone and the browser versions agree to open, the exact links they
 * build, and what `share` does when its dialog fails. `Linking.openURL` and `window.open` are
 * replaced by mocks, so nothing really opens and the tests compare the recorded calls.
 */
import { Linking } from 'react-native'
import * as phone from './outsideLinks'
import * as browser from './outsideLinks.web'
import { phoneOs } from './phoneOs'
import { share } from './shareSheet.web'

jest.mock('./phoneOs', () => ({ phoneOs: jest.fn() }))
jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }))
const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
/**
 * The returned tab starts with an `opener` that isn't null, so that a test can see it being
 * removed.
 */
const openTab = jest.fn((_url: string, _target: string) => ({ opener: 'this page' as unknown }))
Object.assign(globalThis.window, { open: openTab })

// Forgets the recorded calls and results but keeps the implementations. Resetting the mocks
// instead would also drop the return values set above.
beforeEach(() => jest.clearAllMocks())

// Browsers ignore the case of a scheme, spaces before it and line breaks inside it. The variants
// of "javascript:" would therefore still run as a script if only the plain spelling were refused.
test.each([
  ['https://brivola.example/offers', true],
  ['tel:02045550121', true],
  ['upi://pay?pa=brivola@upi', true],
  ['phonepe://pay?pa=brivola@upi', true],
  ['whatsapp://send?text=hi', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['java\nscript:alert(1)', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['file:///etc/hosts', false],
  ['brivola.example', false],
  ['', false],
])('openUrl opens %j: %s', async (address, opened) => {
  expect(await phone.openUrl(address)).toBe(opened)
  expect(await browser.openUrl(address)).toBe(opened)
  expect([openUrl.mock.calls.length, openTab.mock.calls.length]).toEqual(opened ? [1, 1] : [0, 0])
})

test('a page in a new tab can’t control this one', async () => {
  await browser.openUrl('https://brivola.example')
  expect(openTab.mock.results[0]?.value.opener).toBeNull()
})

test('openWhatsApp returns false if no app opens the URL', async () => {
  // Applies to the next call only; later tests get the resolved value again.
  openUrl.mockRejectedValueOnce(new Error('No app'))
  expect(await phone.openWhatsApp('Hi & bye', 919800045500)).toBe(false)
  // The & of the message must be encoded as %26, or it would end the `text` parameter.
  expect(openUrl).toHaveBeenCalledWith('whatsapp://send?phone=919800045500&text=Hi%20%26%20bye')
})

// Android takes the name in brackets after the coordinates, iOS before them with an @. The
// latitude is passed as a text and the longitude as a number, and both end up in the link alike.
test.each([
  ['android', 'geo:0,0?q=18.5289,73.8744(Pizza%20%26%20More)', 'market://details?id=com.app.tessara.brivola'],
  [
    'ios',
    'maps:0,0?q=Pizza%20%26%20More@18.5289,73.8744',
    'itms-apps://itunes.apple.com/app/apple-store/id1000000000?mt=8',
  ],
] as const)('the links to directions and to the store on %s', (system, way, store) => {
  jest.mocked(phoneOs).mockReturnValue(system)
  phone.openOutletDirections({ latitude: '18.5289', longitude: 73.8744, name: 'Pizza & More' })
  phone.openStorePage()
  expect(openUrl.mock.calls).toEqual([[way], [store]])
})

// `AbortError` means that the customer closed the dialog, so nothing is copied and the result is
// false. After another error the message goes to the clipboard, which counts as shared.
test.each([
  ['shared', async () => {}, true, []],
  ['dismissed', () => Promise.reject(new DOMException('', 'AbortError')), false, []],
  ['refused', () => Promise.reject(new DOMException('', 'NotAllowedError')), true, [['Hey: https://brivola.example']]],
] as const)('share, if its dialog is %s', async (_case, showDialog, shared, copied) => {
  const { setStringAsync } = jest.requireMock('expo-clipboard')
  Object.assign(globalThis, { navigator: { share: jest.fn(showDialog) } })
  const url = 'https://brivola.example'
  expect(await share({ message: `Hey: ${url}`, url })).toBe(shared)
  expect(setStringAsync.mock.calls).toEqual(copied)
})
