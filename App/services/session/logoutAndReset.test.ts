import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { setItem } from '../../platform/keyValueStore'
import { phoneOs } from '../../platform/phoneOs'
import type { WalletData } from '../../records/reward'
import {
  getData,
  getFcmToken,
  getOrderType,
  getStoreData,
  getUserData,
  isLoggedIn,
  saveUserData,
} from '../storage/storageHelpers'
import { logoutAndReset } from './logoutAndReset'

const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})
const wallet: WalletData = { available: '120' }
const ordering = {
  added_menu_items: '[{"itemId":"7"}]',
  cart_added_packs: '[{"id":"3"}]',
  added_packs: '[{"id":"4"}]',
  table_data: '{"tableId":"12"}',
  order_type: '2',
}
const personal = {
  last_payment_date: '"2024-05-01T10:00:00.000Z"',
  last_payment_response: '{"details":{"val":"asha@upi"}}',
  previous_instructions: '[{"orderId":"1","suggestion":"ring twice"}]',
  reorder_list: '{"orderItemDetails":[]}',
  fcm_token: 'token of this phone',
}

beforeEach(async () => {
  reset.mockClear()
  for (const [key, text] of Object.entries({
    ...ordering,
    ...personal,
    is_loggedin: 'true',
    is_fcm_api_called: 'true',
  }))
    await setItem(key, text)
  await saveUserData({ name: 'Asha', token: 'secret' })
  resetAppState({
    isLoggedIn: true,
    currentStoreData: { id: '5' },
    userData: { name: 'Asha', token: 'secret' },
    addedMenuItems: [{ itemId: '7' }],
    specialInstructions: 'ring twice',
    bvCoinsValue: '120',
    walletData: wallet,
    walletApiDetailsResponse: wallet,
    filterShowOnlyVeg: true,
    orderType: 2,
    updateTableNo: 'T4',
    deepLinkBusinessUri: ['cart'],
  })
})

test.each([
  ['android', {}, 'LoginScreen', { nextRoute: 'current location' }],
  ['android', { shortForm: true }, 'LoginScreen', undefined],
  ['android', { shortForm: true, loginParams: { nextRoute: 'cart' } }, 'LoginScreen', { nextRoute: 'cart' }],
  ['ios', { refreshHomeOnIos: true }, 'HomeScreen', { orderactive: 'Explore' }],
  ['ios', { shortForm: true }, 'HomeScreen', { orderactive: 'Explore' }],
] as const)(
  'signing out on %s with %j deletes the customer’s data and opens %s',
  async (phone, options, screen, params) => {
    jest.mocked(phoneOs).mockReturnValue(phone)
    await logoutAndReset(options)

    expect(await isLoggedIn()).toBe(false)
    expect(await getUserData()).toBeNull()
    expect(await getFcmToken()).toBeNull()
    expect(await getData('is_fcm_api_called')).toBe('false')
    for (const key of Object.keys(personal)) expect([key, await getData(key)]).toEqual([key, null])
    expect(await getData('added_menu_items')).toBe('[]')
    expect(await getData('cart_added_packs')).toBe('[]')
    expect(await getData('added_packs')).toBe('[]')
    expect(await getData('table_data')).toBe('{}')

    const android = phone === 'android'
    expect(await getStoreData()).toBe(android ? 'null' : '{"id":"5"}')
    const short = 'shortForm' in options
    expect(await getOrderType()).toBe(android ? '' : 2)
    expect(getAppState()).toMatchObject({
      isLoggedIn: false,
      currentStoreData: { id: '5' },
      userData: null,
      addedMenuItems: [],
      specialInstructions: '',
      bvCoinsValue: null,
      walletData: null,
      walletApiDetailsResponse: null,
      filterShowOnlyVeg: false,
      orderType: android ? '' : 2,
      updateTableNo: '',
      deepLinkBusinessUri: null,
      goToExplore: !android,
      refreshHome: !android && !short,
      disableLocationModal: !android && short,
    })
    expect(reset.mock.calls).toEqual([[screen, params]])
  },
)
