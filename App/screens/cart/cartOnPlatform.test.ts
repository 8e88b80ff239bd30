/*
 * Runs the cart's own code against the sandbox platform, with only the sending, the toasts and the
 * analytics replaced. Each test starts with a signed-in customer, an outlet and a priced delivery
 * cart holding one cake. Tests steer the platform through sandbox.control, which can refuse, delay
 * or lose an answer, and wait with rest until the cart has no work left. They then compare the
 * cart with what the platform holds or with the screens collected in opened.
 */
import { ORDER_TYPES } from '../../config/brand'
import { getAppState, startAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { sendRequest } from '../../platform/sendRequest'
import { showToast } from '../../platform/toasts'
import type { UserData } from '../../records/user'
import { appendLines, replaceLines } from '../../services/cart/cartLines'
import { saveStoreAddress, saveUserData } from '../../services/storage/storageHelpers'
import { openSandbox } from '../../../sandbox/testSandbox'
import { chooseAddress } from './addressEdits'
import { decreaseLine, increaseLine } from './cartLineEdits'
import { applyCartReply } from './cartReply'
import { reloadCart } from './cartRequest'
import { type Cart, createCart, linesOf, orderOf } from './cartState'
import { payPress } from './payChecks'

// The cart of the app in front of the sandbox's platform, over real requests.
jest.mock('../../platform/sendRequest')
jest.mock('../../services/analytics/analyticsEvents')
jest.mock('../../platform/toasts', () => ({ showToast: jest.fn() }))
const sandbox = openSandbox()

const lavaCake = { itemId: '2201', parentItemId: '0', subItems: [] }
/**
 * The outlet delivers to the first address and refuses the second.
 */
const [reachable, far] = ['8101', '8103'].map(deliveryAddressId => ({ deliveryAddressId }))
let cart: Cart
let opened: { name: string; params: Record<string, unknown> }[]

const pause = (time = 30) => new Promise(resolve => setTimeout(resolve, time))
/**
 * Pauses at least once before looking, so that work just started has time to raise its flag.
 */
async function rest() {
  do await pause()
  while (cart.state.isBusy || cart.state.isLoading || cart.state.isAddressLoading)
}
const quantity = () => linesOf(cart.state).map(({ qty }) => Number(qty))
/**
 * Reads the platform through a second cart, so the result doesn't lean on the state of the cart
 * under test. The app's own lines are emptied first, or they could go along with the request and
 * change the count. Call it last in a test, as those lines are then gone.
 */
const platformQuantity = async () => {
  const cartNow = createCart({}, applyCartReply)
  cartNow.set({ orderType: ORDER_TYPES.DELIVERY })
  replaceLines([])
  await reloadCart(cartNow)
  return linesOf(cartNow.state).map(({ qty }) => Number(qty))
}

beforeEach(async () => {
  jest.mocked(showToast).mockClear()
  jest.mocked(sendRequest).mockImplementation(async (method, address, headers, body) => {
    const { pathname, search } = new URL(address)
    // Drops the leading slash: "/client/cart?a=1" becomes "client/cart?a=1".
    const path = (pathname + search).slice(1)
    const labels = Object.fromEntries(headers)
    // Requests without a form go to the sandbox as they are. A form is flattened into text fields,
    // where a repeated name keeps its last value, and the answer is wrapped as a status 200 reply.
    if (!(body instanceof FormData)) return sandbox.ask(path, { method, headers: labels })
    const fields: Record<string, string> = {}
    body.forEach((value, name) => (fields[name] = String(value)))
    return { status: 200, text: JSON.stringify(await sandbox.post(path, fields, labels)) }
  })
  const userData: UserData = await sandbox.control('record', { customer: '9876543210' })
  const outlet = await sandbox.control('record', { outlet: '421' })
  // Saved to storage as well as put into the app state, because cart code such as sendEdit reads
  // the user from storage.
  await saveUserData(userData)
  await saveStoreAddress(null)
  startAppState({ currentStoreData: outlet, isLoggedIn: true, userData })

  opened = []
  // The current route is the screen opened last, or the cart when none has been. Nothing is really
  // navigated: dispatch only collects the payloads.
  const route = () => ({ name: opened.at(-1)?.name ?? 'CartScreenV2' })
  const dispatch = ({ payload }: { payload: (typeof opened)[number] }) => opened.push(payload)
  NavigationService.setTopLevelNavigator({ isReady: () => true, getCurrentRoute: route, dispatch } as never)

  appendLines({ ...lavaCake })
  cart = createCart({}, applyCartReply)
  cart.set({ orderType: ORDER_TYPES.DELIVERY })
  await reloadCart(cart)
})
afterEach(() => NavigationService.setTopLevelNavigator(null))

test('ten quick presses each way: the cart shows what the platform has', async () => {
  // Presses come 3 ms apart, quicker than the answers, so some fall while the cart is at work and
  // are dropped. That is why the test asks for more than one and not for eleven.
  for (let press = 0; press < 10; press++) {
    increaseLine(cart, cart.state.items[0])
    await pause(3)
  }
  await rest()
  const raised = quantity()
  expect(raised[0]).toBeGreaterThan(1)
  for (let press = 0; press < 10; press++) {
    // The line may already be gone after enough decreases.
    if (cart.state.items[0]) decreaseLine(cart, cart.state.items[0])
    await pause(3)
  }
  await rest()
  const shown = quantity()
  expect(await platformQuantity()).toEqual(shown)
})

test('a refused edit says why and leaves the cart as it was', async () => {
  await sandbox.control('answer', { path: 'client/cart', msg: 'The kitchen is busy.' })
  increaseLine(cart, cart.state.items[0])
  await rest()
  expect(showToast).toHaveBeenCalledWith('The kitchen is busy.')
  expect([cart.state.isEmpty, quantity(), getAppState().addedMenuItems.length]).toEqual([false, [1], 1])
})

test.each(['before', 'after'])('a line whose request is lost %s the work comes once', async lost => {
  // Lost "before" means that the platform never did the work, "after" that it did but the answer
  // went missing. Sending the line again is right only in the first case.
  await sandbox.control('answer', { path: 'client/cart', lost })
  appendLines({ ...lavaCake })
  await reloadCart(cart)
  await reloadCart(cart)
  await rest()
  // The cake from the setup and the added one make a quantity of 2 either way.
  expect(quantity()).toEqual([2])
  expect(getAppState().addedMenuItems).toHaveLength(2)
})

test('however often it is pressed, one payment is handed over, as the first press wanted it', async () => {
  await sandbox.control('record', { outlet: '421', set: { inventoryFlow: '1' } })
  // The outlet's setting is changed in the app as well as on the platform, so that both work by
  // the same one.
  startAppState({
    ...getAppState(),
    currentStoreData: { ...getAppState().currentStoreData, inventoryFlow: '1' } as never,
  })
  chooseAddress(cart, reachable)
  await rest()
  cart.set({ lastPaymentMethod: { val: 'asha@ybl' } })
  for (let press = 0; press < 10; press++) {
    // Only the first press passes false. The null payment method expected below is therefore the
    // first press's, and the list of one screen shows that the other nine opened nothing.
    void payPress(cart, press > 0)
    await pause(10)
  }
  await pause(100)
  expect(opened).toMatchObject([{ name: 'PaymentGatewayScreen', params: { lastPaymentMethod: null } }])
})

test('nothing is paid for an address that is still being checked, nor for one that is refused', async () => {
  chooseAddress(cart, reachable)
  await rest()
  // The delay keeps the address check open while payment is pressed.
  await sandbox.control('answer', { path: 'pay/verifyAddressBusinessDelivery', delay: 200 })
  chooseAddress(cart, far)
  await payPress(cart)
  expect(opened).toEqual([])
  await rest()
  // After the refusal the selection goes back to the address that was accepted before.
  expect(cart.state.selectedAddressId).toBe(reachable.deliveryAddressId)
  expect(jest.mocked(showToast).mock.calls).toEqual([['Not delivering to this address']])
})

test('after a lost answer the price is asked for before it is paid', async () => {
  chooseAddress(cart, reachable)
  await rest()
  // The platform adds the unit but the cart doesn't hear of it, so the total on show is now too
  // low.
  await sandbox.control('answer', { path: 'client/cart', lost: 'after' })
  increaseLine(cart, cart.state.items[0])
  await rest()
  const shown = orderOf(cart.state).totalAmt
  // The first press only brings the new, higher total; the second opens the payment with it.
  await payPress(cart)
  expect(opened).toEqual([])
  expect(Number(orderOf(cart.state).totalAmt)).toBeGreaterThan(Number(shown))
  await payPress(cart)
  expect(opened[0].params.totalAmount).toBe(orderOf(cart.state).totalAmt)
})
