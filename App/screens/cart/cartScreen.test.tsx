/*
 * Runs the cart screen in a real navigator against a sandbox server, and checks that the customer
 * pays the amount last seen on the button. openFilledCart signs in and opens a cart of cakes. A
 * test then changes the order in the cart, on a page above it, on the server or in storage, and
 * waits for the screen to catch up. App state, storage, cartSync and the navigator are shared with
 * the code under test, so each test sets them up before rendering.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { openSandbox } from '../../../sandbox/testSandbox'
import { OverlayHost } from '../../Components/sheets/OverlayHost'
import { ORDER_TYPES } from '../../config/brand'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { onForeground } from '../../platform/appLifecycle'
import { sendRequest } from '../../platform/sendRequest'
import type { PaymentRequest } from '../../records/payment'
import { delay } from '../../services/api/fetchReply'
import { appendLines, replaceLines } from '../../services/cart/cartLines'
import { cartSync } from '../../services/cart/cartSync'
import { goToCart, openCart } from '../../services/cart/openCart'
import { removeOneLine } from '../../services/cart/removeOneLine'
import { lockOrder, unlockOrder } from '../../services/payments/orderLock'
import { forgetCustomer } from '../../services/session/logoutAndReset'
import { buildOrderTypeList, chooseOrderType } from '../../services/outlets/orderTypes'
import { loadMyPacks } from '../../services/packs/myPacks'
import { changePackUnits } from '../../services/packs/packRedemption'
import { saveOrderType, saveStoreAddress, saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { CartScreenV2 } from './CartScreenV2'

// Jest lifts these calls above the imports, so the screen and the services get the mocks as well.
jest.mock('../../platform/sendRequest')
jest.mock('../../services/analytics/analyticsEvents')
// Returns a function that does nothing, for callers that unsubscribe. The listeners stay in
// mock.calls, where a test can call them as if the app had come to the front.
jest.mock('../../platform/appLifecycle', () => ({ onForeground: jest.fn(() => () => {}) }))
const sandbox = openSandbox()
const { DELIVERY, SELP_PICKUP } = ORDER_TYPES

const Stack = createNativeStackNavigator<Routes>()
const navigator = createNavigationContainerRef<Routes>()
const Empty = () => null
const lavaCake = { itemId: '2201', parentItemId: '0', subItems: [] }
const fries = { itemId: '1803', parentItemId: '0', subItems: [] }

/**
 * Prepares storage and app state before anything is rendered, since the cart reads both. It comes
 * back once the pay button is there, so callers can read its amount at once.
 */
async function openFilledCart(orderType: number, cakes: number) {
  const userData = await sandbox.control('record', { customer: '9876543210' })
  const outlet = await sandbox.control('record', { outlet: '421' })
  await saveUserData(userData)
  await setIsLoggedIn(true)
  await saveStoreAddress({ deliveryAddressId: '8101' })
  resetAppState({ currentStoreData: outlet, orderTypeList: buildOrderTypeList(outlet), isLoggedIn: true, userData })
  await chooseOrderType(orderType)
  // One line per unit, each an object of its own.
  replaceLines(Array.from({ length: cakes }, () => ({ ...lavaCake })))
  // HomeScreen is declared first and so lies at the bottom of the stack. The other empty screens
  // only need to exist as places to navigate to.
  render(
    <>
      <NavigationContainer ref={navigator}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          {(['HomeScreen', 'MenuItemDetail', 'PaymentGatewayScreen'] as const).map(name => (
            <Stack.Screen key={name} name={name} component={Empty} />
          ))}
          <Stack.Screen name="CartScreenV2" component={CartScreenV2} />
        </Stack.Navigator>
      </NavigationContainer>
      <OverlayHost />
    </>,
  )
  NavigationService.setTopLevelNavigator(navigator)
  await act(() => openCart())
  await waitFor(payText)
}

/**
 * Throws while there is no such button, which makes it fit for waitFor.
 */
const payText = (): string => screen.getByRole('button', { name: /^Pay Securely/ }).props.accessibilityLabel
const routes = () => navigator.getRootState()?.routes.map(({ name }) => name)

beforeEach(() => {
  // The sandbox replies over real HTTP, outside of `act`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
  // React Navigation warns about callbacks in route parameters.
  jest.spyOn(console, 'warn').mockImplementation()
  // Set before each test, because one of them replaces it with a fixed answer.
  jest.mocked(sendRequest).mockImplementation(sandbox.send)
  // Listeners of earlier tests would reload the cart first.
  jest.mocked(onForeground).mockClear()
})
afterEach(() => NavigationService.setTopLevelNavigator(null))

/**
 * Does something on a page that covers the cart, then returns to it.
 */
async function above(work: () => Promise<unknown> | void) {
  // Rendered first: the cart only notices the return if it has lost the focus.
  await act(async () => NavigationService.navigate('MenuItemDetail', {}))
  // Going back waits only for what `work` awaits. A case can leave a request running on purpose,
  // to return before its reply.
  await act(async () => {
    await work()
    NavigationService.goBack()
  })
}
const press = (role: 'button' | 'tab', name: string) => fireEvent.press(screen.getByRole(role, { name }))

/**
 * Posts straight to the server with the customer's own token, past the app's cart services, so
 * this phone doesn't know of the cake until it asks.
 */
async function addCakeElsewhere() {
  const { token, contactMappingId } = getAppState().userData!
  const customer = { token: String(token), contactMappingId: String(contactMappingId) }
  const cart = JSON.stringify({ items: [{ ...lavaCake, qty: '1' }] })
  await sandbox.post('client/cart', { ...customer, businessId: '421', action: 'add', orderType: '2', cart })
}

/**
 * `told` is the notice that the customer must see, or null if the change was their own and needs
 * no explanation.
 */
type Case = [what: string, orderType: number, change: () => Promise<void>, told: RegExp | null]
test.each<Case>([
  [
    'a message opens the cart again, and the customer switches to delivery there',
    SELP_PICKUP,
    async () => {
      await act(openCart)
      // This switch is made in the cart itself and confirmed there, unlike the next case, where a
      // link makes it and the cart has to tell.
      press('tab', 'Delivery')
      press('button', 'PROCEED')
    },
    null,
  ],
  [
    'a link leads to the cart for a delivery',
    SELP_PICKUP,
    () => act(() => chooseOrderType(DELIVERY).then(() => openCart())),
    /from Pickup to Delivery/,
  ],
  [
    'order type and items change on a page above the cart',
    SELP_PICKUP,
    () => above(() => chooseOrderType(DELIVERY).then(() => appendLines({ ...lavaCake }))),
    /from Pickup to Delivery/,
  ],
  ['an item is removed on a page above the cart', SELP_PICKUP, () => above(() => removeOneLine(lavaCake.itemId)), null],
  [
    'the last cake is replaced on a page above the cart, which is left before the reply',
    SELP_PICKUP,
    () =>
      above(async () => {
        await removeOneLine(lavaCake.itemId)
        // Holds back the next reply, so that the fries are added and the page is left while the
        // removal is still on its way.
        await sandbox.control('answer', { path: 'client/cart', delay: 300 })
        // Not awaited: for a moment the cart has lost its last cake, and the fries haven't reached
        // the server.
        void removeOneLine(lavaCake.itemId)
        appendLines({ ...fries })
      }),
    null,
  ],
  [
    'another phone adds a cake, and the customer returns to the app',
    SELP_PICKUP,
    async () => {
      await addCakeElsewhere()
      // Makes the last reading look ten seconds old without waiting that long.
      cartSync.set({ updatedAt: Date.now() - 10_000 })
      // The mock was cleared before this test, so these are the listeners of the present screen
      // only.
      for (const [listener] of jest.mocked(onForeground).mock.calls) listener(true)
    },
    /Items: 3 Lava Cake instead of 2 Lava Cake/,
  ],
  [
    'another phone adds a cake, and plus is pressed as soon as the customer returns to the cart',
    SELP_PICKUP,
    async () => {
      await addCakeElsewhere()
      cartSync.set({ updatedAt: Date.now() - 100_000 })
      // Subscribed before the cart gets its focus back, since the start of the refresh could be
      // missed afterwards.
      const isRefreshing = new Promise<void>(resolve => {
        const stop = cartSync.subscribe(() => cartSync.state.pending && (stop(), resolve()))
      })
      await above(() => delay(100))
      await isRefreshing
      // Pressed while the refresh is still under way. The notice speaks of the third cake, which
      // came from elsewhere, and not of the one asked for here.
      press('button', 'One Lava Cake more')
    },
    /Items: 3 Lava Cake instead of 2 Lava Cake/,
  ],
  [
    'an item is removed on a page above the cart, but the replies are lost',
    SELP_PICKUP,
    async () => {
      // The phone can't know whether the removal was done. The cart must still end up with one
      // amount that the server agrees with.
      await sandbox.control('answer', { path: 'client/cart', lost: 'after', times: 2 })
      await above(() => removeOneLine(lavaCake.itemId))
    },
    null,
  ],
  [
    'the outlet stops delivering',
    DELIVERY,
    async () => {
      // Changed on the server only. The app still offers delivery, and learns otherwise from the
      // answer to the press below.
      await sandbox.control('record', { outlet: '421', set: { onlineOrdersDelivery: '0' } })
      press('button', 'One Lava Cake more')
    },
    /Delivery isn’t available at the moment\. .*from Delivery to Pickup/,
  ],
  [
    'another tab has switched to delivery',
    SELP_PICKUP,
    async () => {
      // Writes to storage alone, so the cart goes on showing pickup until the button is pressed.
      // That press must lead to the notice, not to a payment at the old amount.
      await saveOrderType(DELIVERY)
      press('button', payText())
    },
    /from Pickup to Delivery/,
  ],
  [
    'units of a pack are redeemed',
    DELIVERY,
    () =>
      act(async () => {
        const { itemDetails = [] } = (await loadMyPacks())!
        await changePackUnits(itemDetails[0], 'add')
        // Units of a pack are for the outlet, so the delivery that was chosen gives way to pickup.
        goToCart({ source: 'Pack' })
      }),
    /at the outlet only\. .*from Delivery to Pickup/,
  ],
])('the server charges the amount on the button after %s', async (_, orderType, change, told) => {
  await openFilledCart(orderType, 2)
  const previous = payText()
  await change()
  if (told) {
    await screen.findByText(told)
    press('button', 'OK')
  }
  // A case has to change the total, or this wait runs out.
  await waitFor(() => expect(payText()).not.toBe(previous))
  // No notice may be left open, nor may one appear where none was expected.
  expect(screen.queryByText('About your order')).toBeNull()
  // Opening the cart again must return to the one in the stack, not put a second one on top.
  expect(routes()).toEqual(['HomeScreen', 'CartScreenV2'])

  // The button doesn't react while the cart is loading.
  let pressed = ''
  // The error makes waitFor try again until the payment page is the third route. `pressed` keeps
  // the label as it was at the press that got through.
  await waitFor(() => {
    if (routes()?.length === 3) return
    pressed = payText()
    press('button', pressed)
    throw new Error('Payment has not opened yet.')
  })
  const { url } = navigator.getCurrentRoute()!.params as PaymentRequest
  const { pathname, search } = new URL(url!)
  // Asks the sandbox for the very address that the payment page was given, so the total is the
  // server's and not one worked out by the app.
  const { totalAmount } = await sandbox.get((pathname + search).slice(1))
  expect(pressed).toBe(`Pay Securely ₹${totalAmount}`)
})

test('a cart with new items that the server can’t take for the moment isn’t called empty', async () => {
  await openFilledCart(SELP_PICKUP, 1)
  await above(async () => {
    await removeOneLine(lavaCake.itemId)
    // The reply arrives and can be parsed, but holds neither a cart nor the status for an empty
    // one. cartRequest counts that as no answer.
    jest.mocked(sendRequest).mockResolvedValue({ status: 200, text: '{"status":1}' })
    appendLines({ ...fries })
  })
  await screen.findByRole('button', { name: 'Try Again' })
  expect(screen.queryByText('Your Cart Is Empty')).toBeNull()
})

// The second round signs the same customer out and in again and drops the last reply, so the lock
// has to be found without them.
test.each([
  ['', async () => {}],
  [
    ' after a new sign-in',
    async () => {
      const { userData, currentStoreData } = getAppState()
      await forgetCustomer()
      cartSync.set({ reply: undefined })
      await saveUserData(userData)
      await setIsLoggedIn(true)
      resetAppState({ currentStoreData, isLoggedIn: true, userData })
    },
  ],
])('a locked order keeps its type%s, and the choice for the next order counts afterwards', async (_, before) => {
  await openFilledCart(SELP_PICKUP, 1)
  const { orderId } = cartSync.state.reply!.rows!.orderDetails![0]
  const { contactMappingId } = getAppState().userData!
  // Identifies the order by its id, customer and outlet. The same record locks it here and unlocks
  // it below.
  const paid = { orderId, contactMappingId, businessId: '421', orderType: SELP_PICKUP }
  await act(async () => NavigationService.goBack())
  await lockOrder(paid, 'paid')
  await before()
  // Both this choice and the fries come while the order is locked, so they may not touch it but
  // must not be lost either.
  await chooseOrderType(DELIVERY)
  appendLines({ ...fries })
  await act(() => openCart())
  await screen.findByText(/^Your bank hasn’t confirmed your payment yet\. .* New dishes stay in your cart\.$/)
  // A check in itself: getByRole throws unless the pickup tab is the selected one.
  screen.getByRole('tab', { name: /^Pickup/, selected: true })
  expect(screen.queryByText('Salted Fries')).toBeNull()
  // The server's order is still the one being paid for, with its old type.
  expect(cartSync.state.reply!.rows!.orderDetails![0]).toMatchObject({ orderId, orderType: SELP_PICKUP })

  // Nothing is pressed after this. The open cart has to notice the unlocking itself, then take
  // over the delivery and the fries that were waiting.
  await unlockOrder(paid)
  await screen.findByText(/from Pickup to Delivery/)
  await screen.findByText('Salted Fries')
})
