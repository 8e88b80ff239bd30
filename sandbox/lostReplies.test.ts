import { Config } from '../App/config/serviceUrls'
import { getAppState, resetAppState } from '../App/core/AppContext'
import { openCheckout } from '../App/platform/paymentSdk'
import { sendRequest } from '../App/platform/sendRequest'
import { onToast } from '../App/platform/toasts'
import type { PaymentRequest } from '../App/records/payment'
import type { UserData } from '../App/records/user'
import { sendAddress } from '../App/screens/addresses/sendAddress'
import { applyBestPromo, applyCoins } from '../App/screens/cart/order/cartEdits'
import { showEachReply } from '../App/screens/cart/order/showOrder'
import { updateCart } from '../App/screens/cart/order/updateCart'
import { type Cart, createCart, orderOf } from '../App/screens/cart/cartState'
import { bookTable } from '../App/screens/dineIn/bookTable'
import { submitRating } from '../App/screens/orders/orderRating'
import { startPayment } from '../App/screens/payments/paymentEngine'
import { createPayment, type PaymentChoice } from '../App/screens/payments/paymentState'
import { appendLines } from '../App/services/cart/cartLines'
import { collectReward } from '../App/services/loyalty/rewardCollection'
import { addPackToCart } from '../App/services/packs/packsCart'
import { saveUserData } from '../App/services/storage/storageHelpers'
import { openSandbox } from './testSandbox'

// Sends the app's own requests and loses their replies: a customer who presses again must get everything only once.
jest.mock('../App/platform/crashReports')
jest.mock('../App/platform/sendRequest')
jest.mock('../App/platform/paymentSdk')
jest.mock('../App/services/analytics/analyticsEvents')
const sandbox = openSandbox()

let customer: UserData
/** After the next request to this path the app is offline. */
let breaksAt = ''
let isOffline = false
let cart: Cart
let stopFollowing: () => void
let orderId: string
let failures: string[]
onToast(({ text1 }) => failures.push(text1))

beforeEach(async () => {
  breaksAt = ''
  isOffline = false
  failures = []
  jest.mocked(sendRequest).mockImplementation(async (...request) => {
    if (isOffline) throw new Error('No connection')
    isOffline = breaksAt !== '' && request[1].includes(breaksAt)
    return sandbox.send(...request)
  })
  jest
    .mocked(openCheckout)
    .mockImplementation(({ order_id }) => sandbox.post('sandbox/gateway/pay', { payment: String(order_id) }))
  await sandbox.control('clock', { at: '2026-12-22T19:00:00+05:30' })
  customer = await sandbox.control('record', { customer: '9876543210' })
  await saveUserData(customer)
  const currentStoreData = await sandbox.control('record', { outlet: '421' })
  resetAppState({ currentStoreData, isLoggedIn: true, userData: customer })

  for (let line = 0; line < 4; line++) addCake()
  cart = createCart({})
  stopFollowing = showEachReply(cart)
  cart.set({ orderType: 2 })
  await updateCart(cart)
  orderId = String(orderOf(cart.state).orderId)
})

afterEach(() => stopFollowing())

const addCake = () => appendLines({ itemId: '2201', parentItemId: '0', subItems: [] })
const own = 'contactMappingId=50001&businessId=421'
const read = (path: string) => sandbox.get(path, { token: customer.token! })
const orderNow = async () => {
  const form = { action: 'view', orderId, contactMappingId: '50001', businessId: '421' }
  return (await sandbox.post('client/cart', form, { token: customer.token! })).rows
}
/** Returns false if the edit of the cart shows a failure or a refusal. */
const edit = (work: () => Promise<unknown>) => async () => {
  failures = []
  cart.set({ overlay: undefined })
  await work()
  return failures.length === 0 && cart.state.overlay?.kind !== 'refusal'
}
async function pay(choice: PaymentChoice) {
  const request: PaymentRequest = {
    url: `${Config.API_URL}pay/initiate/2.0/json?orderId=${orderId}`,
    cartObj: { orderId, orderType: 2, businessId: '421' },
    totalAmount: orderOf(cart.state).totalAmt,
  }
  const payment = createPayment(request)
  await startPayment(payment, choice)
  return payment.state.isDone
}
const lastOrder = async () => (await read(`pay/getOrderInfo?${own}&page=1`)).rows[0].id
const isPlaced = async () => Number((await read(`client/getOrderStatus?orderId=${orderId}`)).status)
const rewards = async () => (await read(`client/getWalletDetails?${own}&reward_type=2`)).rewards.length

type Write = { path: string; press: () => Promise<boolean>; count: () => Promise<number> }
type Countable = Write & { listPath: string }

/** Pressing again after a success adds another one. */
const countable: Record<string, Countable> = {
  'a table': {
    path: 'client/addReservation',
    listPath: 'client/getReservationList',
    async press() {
      getAppState().currentStoreData = { id: '422' }
      return (await bookTable('2026-12-24 20:00', 2)).isBooked
    },
    count: async () => (await read(`client/getReservationList/upcoming?${own}`)).list.length,
  },
  'an address': {
    path: 'client/addDeliveryAddress',
    listPath: 'client/getDeliveryAddress',
    press: async () =>
      (await sendAddress({ name: 'Home', addressLine1: '12 ', locality: 'Banyan Park', city: 'Pune' }))?.status === 1,
    count: async () => (await read(`client/getDeliveryAddress/421/50001/${customer.token}`)).rows.length,
  },
  'a reward': {
    path: 'client/purchase_rewards',
    listPath: 'client/getWalletDetails',
    press: async () => (await collectReward({ id: '81', title: 'A lava cake on us' })).given !== undefined,
    count: rewards,
  },
}
const writes: Record<string, Write> = {
  ...countable,
  'a dish': {
    path: 'client/cart',
    press: edit(async () => {
      if (getAppState().addedMenuItems.length === 4) addCake()
      await updateCart(cart)
    }),
    count: async () => Number((await orderNow()).orderItemDetails[0].qty),
  },
  'a promo code': {
    path: 'client/applyPromo',
    press: edit(() => {
      cart.set({ bestPromo: { code: 'COINBACK', discount: 10, amountNeeded: 0 } })
      return applyBestPromo(cart)
    }),
    count: async () => ((await orderNow()).orderDetails[0].code ? 1 : 0),
  },
  coins: {
    path: 'client/applyWallet',
    press: edit(() => applyCoins(cart)),
    count: async () => Math.sign((await orderNow()).orderDetails[0].wallet_amount),
  },
  'a pack': {
    path: 'PackageConfiguration/packageCart',
    press: () => addPackToCart({ id: '74' }, { id: '7403', total: '537' }),
    count: async () =>
      (
        await sandbox.post(
          'PackageConfiguration/getCartItems',
          { contactMappingId: '50001', businessId: '421' },
          { token: customer.token! },
        )
      ).itemDetails.length,
  },
  'a rating': {
    path: 'client/submitRating',
    async press() {
      const order = { orderId: await lastOrder(), orderType: '1', pastStoreDataRequired: false }
      return (await submitRating(order, { food: 5, app: 4, delivery: 5 }, 'Hot!'))?.status === 1
    },
    async count() {
      const { rating_details } = await read(`client/viewRating?${own}&orderId=${await lastOrder()}`)
      return rating_details.food_rating === '5' ? 1 : 0
    },
  },
  'an order in cash': {
    path: 'pay/process',
    press: () => pay({ category: '6', label: 'cash' }),
    count: isPlaced,
  },
  'a payment': {
    path: 'client/getOrderStatus',
    press: () => pay({ category: '5', method: { kind: 'upi', app: '', vpa: 'asha@okaxis' }, label: 'UPI' }),
    count: isPlaced,
  },
}

test.each(Object.keys(writes))(
  '%s exists only once after its reply was lost and the customer pressed again',
  async name => {
    const { path, press, count } = writes[name]
    const before = await count()
    await sandbox.control('answer', { path, lost: 'after' })
    const isDone = await press()
    if (!isDone) expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
  },
)

describe.each(Object.keys(countable))('%s', name => {
  const { path, listPath, press, count } = countable[name]

  test('can be requested again after a lost request', async () => {
    const before = await count()
    await sandbox.control('answer', { path, lost: 'before' })
    expect(await press()).toBe(false)
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
  })

  test('exists once after several lost replies, and twice after another press', async () => {
    const before = await count()
    breaksAt = path
    await sandbox.control('answer', { path, lost: 'after' })
    expect(await press()).toBe(false)
    expect(await press()).toBe(false)
    breaksAt = ''
    isOffline = false
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 2)
  })
  test.each<[string, object]>([
    ['is {}', { body: {} }],
    ['is null', { body: { status: 1, rows: null, list: null, rewards: null } }],
    ['is refused', { msg: 'No records found' }],
    ['fails', { status: 500 }],
    ['gets no reply', { lost: 'before' }],
  ])('works while the list %s, and sends only one request', async (_, stub) => {
    await sandbox.control('answer', { path: listPath, times: 9, ...stub })
    expect(await press()).toBe(true)
    expect(await sandbox.get(`sandbox/sent?path=${path}`)).toHaveLength(1)
  })

  test('works after a lost request while the list is empty and comes as {}', async () => {
    await sandbox.control('answer', { path, lost: 'before' })
    await sandbox.control('answer', { path: listPath, times: 9, body: {} })
    expect(await press()).toBe(false)
    expect(await press()).toBe(true)
  })
})

test.each(['a table', 'a reward'])(
  '%s that the customer already has is not the result of a lost request',
  async name => {
    const { path, press, count } = countable[name]
    expect(await press()).toBe(true)
    const before = await count()
    await sandbox.control('answer', { path, lost: 'before', times: 2 })
    expect(await press()).toBe(false)
    expect(await press()).toBe(false)
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
  },
)

test('a corrected address is sent again after a lost request, even if an older version of it is saved', async () => {
  const home = { name: 'Home', addressLine1: '12', locality: 'Banyan Park', city: 'Pune', mobile: '9876543210' }
  const position = { latitude: 18.5331, longitude: 73.8787 }
  const corrections = [
    { ...home, ...position, latitude: 18.5335 },
    { ...home, ...position, mobile: '9822011122' },
    { ...home, ...position, addressLine2: 'Blue gate' },
  ]
  const path = 'client/addDeliveryAddress'
  await sendAddress({ ...home, ...position })
  for (const address of corrections) {
    await sandbox.control('answer', { path, lost: 'before' })
    expect(await sendAddress(address)).toBeUndefined()
    expect(await sendAddress(address)).toMatchObject({ status: 1 })
  }
  const { rows } = await read(`client/getDeliveryAddress/421/50001/${customer.token}`)
  expect(rows.slice(0, 3).reverse()).toMatchObject(
    corrections.map(({ latitude, ...texts }) => ({ ...texts, latitude: String(latitude), longitude: '73.8787' })),
  )
})
