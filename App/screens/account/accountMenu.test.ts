import { NavigationService } from '../../core/NavigationService'
import type { StoreData } from '../../records/outlet'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { accountMenu, coinsTitle, packsTitle } from './accountMenu'

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const entries = (outlet: StoreData) => accountMenu(outlet, 'Packages', 'My Wallet')
const always = entries({ hideWallet: '1' }).map(({ title }) => title)

test.each<[StoreData, string[]]>([
  [{}, ['My Wallet']],
  [{ hideWallet: 1 }, ['My Wallet']],
  [{ reservationAllowed: '1', hideWallet: '1' }, ['Make a Reservation', 'My Reservations']],
  [{ reservationAllowed: '0', package_locker: 1, hideWallet: '1' }, ['Packages']],
  [{ tessara_pay: 1, onlineDeliveryOn: '1', hideWallet: '1' }, ['Direct Pay', 'Manage Addresses']],
  [{ refer_earn: 1, share_link: 'null', hideWallet: '1' }, []],
  [{ refer_earn: '1', share_link: 'https://brivola.example', hideWallet: '1' }, ['Refer & Earn', 'Share this App']],
])('at an outlet with %j the menu also has %j', (outlet, added) => {
  const titles = entries(outlet).map(({ title }) => title)
  expect(titles.filter(title => !always.includes(title))).toEqual(added)
})

test('packs and coins have the names that the server sends', () => {
  expect(packsTitle({})).toBe('Packages')
  expect(packsTitle({ configuration_list: { name: 'Pizza Locker' } })).toBe('Pizza Locker')
  expect(coinsTitle(null)).toBe('My Wallet')
  expect(coinsTitle({ walletName: 'Slices' })).toBe('Slices')
  expect(coinsTitle({ walletName: 'Slices', rewardProgramName: 'Slice Club' })).toBe('Slice Club')
})

test.each([
  [true, ['ReferEarnScreen']],
  [false, ['LoginScreen', { From: 'home', showHome: true }]],
])('if the customer is signed in (%s), "Refer & Earn" opens %j', async (signedIn, destination) => {
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(signedIn)
  navigate.mockClear()
  entries({ refer_earn: '1' })
    .find(({ title }) => title === 'Refer & Earn')!
    .open()
  await new Promise(setImmediate)
  expect(navigate.mock.calls).toEqual([destination])
})
