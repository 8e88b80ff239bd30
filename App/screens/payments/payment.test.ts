/*
 * Runs the payment screen's hook against a fake server, a mocked checkout and fake time, and
 * checks where the customer ends up and what was sent. A test plans the server's replies, opens
 * the page, starts a payment without awaiting it, and then moves the clock, so that polling, locks
 * and timeouts run within milliseconds. Navigation is reduced to a list of words, which shows the
 * order of screens as well as their number. Locks, followed orders and shown totals are kept in
 * storage, and therefore outlive a page; the setup has to remove them before a test, or an earlier
 * payment would block the next one.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { confirmGoBack } from '../../platform/confirmGoBack'
import { showDialog } from '../../platform/dialogs'
import { leaveCheckout, openCheckout } from '../../platform/paymentSdk'
import { CUSTOMER_CANCELLED, NOT_OPENED } from '../../platform/paymentSdk.types'
import type { OrderCheck, PaymentRequest } from '../../records/payment'
import { fbPurchasedEvent } from '../../services/analytics/analyticsEvents'
import { fakeServer, LOST, NEVER } from '../../services/api/fakeServer'
import { NO_TABLE } from '../../services/outlets/tableCheck'
import { findUnpaidBill } from '../../services/payments/followedOrders'
import { unlockAndMarkAsShown, pollOrders } from '../../services/payments/followOrder'
import { findLock, lockOrder, prolongBankLocks } from '../../services/payments/orderLock'
import { forgetCustomer } from '../../services/session/logoutAndReset'
import { payerOf } from '../../services/session/userRecord'
import { getData, getTableData, removeValue, saveTableData, saveUserData } from '../../services/storage/storageHelpers'
import { setShownTotal } from '../../services/storage/storedLists'
import { acceptFee, cash, payWithCashRetry, startPayment } from './paymentEngine'
import { payWithSavedId, payWithTypedId, payWithWallet } from './paymentChoices'
import { CATEGORY } from './paymentOptions'
import type { Payment, PaymentChoice } from './paymentState'
import { pressBack, returnToCart, usePaymentScreen } from './usePaymentScreen'

// Jest lifts these calls above the imports, so the app's modules already get the replacements when
// they load. The API module becomes the same fake server that the tests plan replies on.
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
jest.mock('../../services/analytics/analyticsEvents')
jest.mock('../../platform/confirmGoBack', () => ({ confirmGoBack: jest.fn() }))
jest.mock('../../platform/dialogs', () => ({ showDialog: jest.fn() }))
jest.mock('../../platform/paymentSdk', () => ({
  openCheckout: jest.fn(),
  preloadCheckout: jest.fn(),
  leaveCheckout: jest.fn(() => {
    // Tells whether a test has put a checkout on hold. Calling mockLeave rejects the promise of
    // that checkout, as leaving the bank's page would.
    const isWaiting = Boolean(mockLeave)
    mockLeave?.()
    return isWaiting
  }),
}))
/**
 * The prefix "mock" is required: Jest refuses a mock factory that uses an outer variable with
 * another name. The factory reads it only when leaveCheckout is called, by which time it is
 * initialised.
 */
let mockLeave: (() => void) | undefined

const yes = { status: 1 }
const no = { status: 0 }
/**
 * An order with an empty invoicedAt doesn't count as paid; one with a time does, which is how a
 * payment can be recognised without the status request.
 */
const order = (invoicedAt = '') => ({ status: 1, rows: { orderDetails: [{ orderId: '7', invoicedAt }] } })

/** The replies to each path, one after another. The last one is repeated. */
type Replies = Record<string, unknown[]>
const requestCount = (path: string) => fakeServer.sent(path).length

/**
 * The total is text, as the app has to read it. Of the two saved methods, only the UPI id ends up
 * in savedIds, so the tests expect one entry there.
 */
const options = {
  status: 1,
  totalAmount: '249',
  payment_options: [{ category: '6', name: 'Cash', enabled: 1 }],
  user_po: [
    { val: 'asha@okaxis', category: '5' },
    { val: 'card-token', category: '2' },
  ],
}
const request: PaymentRequest = { url: 'https://server.test/pay/initiate', cartObj: { orderId: '7', orderType: 1 } }
const card = { cardHolderName: 'Asha', cardNumber: '4111111111111111', expiry: { month: '12', year: '30' }, cvv: '123' }
const byCard: PaymentChoice = { category: CATEGORY.DEBIT, method: { kind: 'card', card }, label: 'card', mode: 'card' }

/**
 * Going back adds "cart" and a dispatch adds "order", so ['cart', 'order'] means that the customer
 * left first and was shown the placed order afterwards.
 */
let navigations: string[]
let openScreens: { name: string; params?: object }[]
/** Closes the payment page that was opened last. */
let closePage: () => void
/**
 * The async variant lets promise callbacks run between timers, which chains of requests and delays
 * need. Without an argument no time passes, but replies that are already due are handled. act
 * applies the state changes in React before a test reads them.
 */
const advance = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time))

/**
 * Plans the replies, renders the hook and lets the first requests finish. The test's replies are
 * spread last and replace the default list of a path as a whole. The defaults describe a card
 * payment whose order the server never reports as paid: 24900 in the process reply is 249 × 100,
 * the total of the options in the smaller unit.
 */
async function open(replies: Replies = {}, changes: Partial<PaymentRequest> = {}): Promise<Payment> {
  const planned: Replies = {
    '': [LOST],
    'pay/initiate': [options],
    getConvenienceCharges: [{ status: 2 }],
    'pay/process': [{ status: 1, json: { amount: 24900, notes: { orderId: '7' } } }],
    getOrderStatus: [no],
    'client/cart': [order()],
    ...replies,
  }
  for (const [path, list] of Object.entries(planned)) fakeServer.planReply(path, ...list)
  const { result, unmount } = renderHook(() => usePaymentScreen({ ...request, ...changes }))
  closePage = unmount
  await advance()
  return result.current
}

const user = { phone: '9876543210', contactId: '70001', contactMappingId: '50001', token: 'secret' }

// Storage is reset while real timers still run; only then does fake time begin. Mocks, navigation
// records and app state follow, so that a test starts with a signed-in customer, no lock and no
// followed order.
beforeEach(async () => {
  await saveUserData(user)
  await removeValue('followed_orders')
  await removeValue('order_locks')
  await removeValue('shown_totals')
  jest.useFakeTimers()
  jest.clearAllMocks()
  mockLeave = undefined
  navigations = []
  openScreens = []
  resetAppState({})
  // clearAllMocks forgets calls but keeps implementations. Without this line, a checkout that an
  // earlier test made hang or fail would do so here too. Resolving means that the bank has
  // finished its part, not that the server knows of the payment.
  jest.mocked(openCheckout).mockResolvedValue({})
  NavigationService.setTopLevelNavigator({
    isReady: () => true,
    canGoBack: () => true,
    getRootState: () => ({ routes: openScreens }),
    goBack: () => navigations.push('cart'),
    dispatch: () => navigations.push('order'),
  } as never)
})
// Real timers have to be back before the next setup awaits its storage calls.
afterEach(() => {
  NavigationService.setTopLevelNavigator(null)
  jest.useRealTimers()
})

// None of these replies says that the order was refused, so it may have been placed. The status
// request decides: it answers no at first and yes the second time, and the order opens without a
// refusal sheet.
test.each([
  ['lost', LOST],
  ['a web page', '<html>Bad gateway</html>'],
  ['a record without a status', { msg: 'Thank you' }],
  ['null', null],
])('a cash order is shown if the reply to its request is %s', async (_, reply) => {
  const payment = await open({ 'pay/process': [reply], getOrderStatus: [no, yes] })
  void startPayment(payment, cash)
  await advance(5000)
  expect(navigations).toEqual(['order'])
  expect(payment.state.sheet).toBeUndefined()
})

test.each<[string, Replies]>([
  ['the order itself', { getOrderStatus: ['<html>'], 'client/cart': [order('2026-12-22 20:00:00')] }],
  ['the customer’s packs', { PaymentStatus: [LOST], myPacks: [{ status: 1, itemDetails: [{ mapId: 91 }] }] }],
])('if the payment status is lost, the app looks at %s', async (_, replies) => {
  // The packs have paths of their own, and which ones are used depends on this flag. The server's
  // mapId is the number 91 while the request holds the text '91'; they must count as the same
  // pack.
  const vuzezuLocker = 'myPacks' in replies
  const cartObj = { ...request.cartObj, vuzezuLocker }
  const packs = {
    'PackageConfiguration/getPayment': [options],
    'PackageConfiguration/process': [{ ...yes, json: { order_id: 'order_1' } }],
  }
  const payment = await open({ ...packs, ...replies }, { vuzezuLocker, cartObj, items: [{ mapId: '91' }] })
  void startPayment(payment, byCard)
  await advance(2000)
  expect(navigations).toEqual(['order'])
})

// A card payment ends in "waiting", since the bank may have the money, while cash ends in
// "failed". In both cases the customer can choose again, but the app keeps asking: nine bad
// replies are planned before the good one, more than the time before the message uses up.
test.each([
  ['a card, the status requests fail', byCard, LOST, 6000, 'waiting'],
  ['a card, the status requests time out', byCard, NEVER, 20_000, 'waiting'],
  ['cash, all requests fail', cash, LOST, 6000, 'failed'],
])(
  '%s: the customer is told after the timeout, and the order opens once the server replies',
  async (_, choice, reply, wait, status) => {
    const noReplies = Array(9).fill(reply)
    const payment = await open({ getOrderStatus: [...noReplies, yes], 'client/cart': [reply] })
    if (choice === cash) fakeServer.planReply('pay/process', LOST)
    void startPayment(payment, choice)
    await advance(wait)
    expect(payment.state).toMatchObject({ status, hasChosenMethod: false, isLoading: false })
    expect(navigations).toEqual([])
    await advance(10 * 60_000)
    expect(navigations).toEqual(['order'])
    // Counted after the order has opened. Ten more minutes must add no request, which shows that
    // the polling ends once the order is found.
    const questions = requestCount('getOrderStatus')
    await advance(10 * 60_000)
    expect(requestCount('getOrderStatus')).toBe(questions)
  },
)

// The three refusals are used up when the page changes to "waiting". Going back asks a fourth time
// before it leaves, gets a yes, and so leads to the order instead of the cart.
test('after three unpaid replies the page waits for the bank; going back shows an order that was paid since', async () => {
  const payment = await open({ getOrderStatus: [no, no, no, yes] })
  void startPayment(payment, byCard)
  await advance(7000)
  expect(payment.state.status).toBe('waiting')
  void returnToCart(payment)
  await advance()
  expect(navigations).toEqual(['order'])
})

/** The bank's page stays open until the app leaves it. */
const stayAtBank = () =>
  jest.mocked(openCheckout).mockImplementation(() => new Promise((_, reject) => (mockLeave = () => reject({}))))

test('going back from a gateway that never replies shows the order that was paid', async () => {
  stayAtBank()
  const payment = await open({ getOrderStatus: [yes] })
  void startPayment(payment, byCard)
  await advance(10_000)
  expect(navigations).toEqual([])
  pressBack(payment)
  // confirmGoBack is a mock that asks nothing; its first argument is what happens when the
  // customer agrees. Calling it here is that agreement: it ends the hanging checkout, and the
  // status request then finds the paid order.
  const [goOn] = jest.mocked(confirmGoBack).mock.lastCall!
  goOn()
  await advance(2000)
  expect(navigations).toEqual(['order'])
})

// A status of 0 can also mean that there is nothing left to pay. So a refusal is followed by a
// status request, and if that says yes, the order opens, with neither an error nor the bank's page
// in between.
test.each<[string, Replies, (payment: Payment) => unknown]>([
  ['the options', { 'pay/initiate': [no] }, () => {}],
  ['another payment', { 'pay/process': [no] }, payment => startPayment(payment, byCard)],
  ['cash', { 'pay/process': [no] }, payment => startPayment(payment, cash)],
  ['cash after a failure', {}, payment => payWithCashRetry(payment)],
])('if the server refuses %s because the order is paid, the order is shown', async (_, replies, press) => {
  const payment = await open({ ...replies, getOrderStatus: [yes] })
  void press(payment)
  await advance()
  expect(navigations).toEqual(['order'])
  expect([payment.state.sheet, payment.state.loadError]).toEqual([undefined, ''])
  expect(openCheckout).not.toHaveBeenCalled()
})

// The first page leaves a bill behind whose payment may still come through, and findUnpaidBill
// offers its order 7 for reuse. Only a clear refusal of the options gives that order up; a reply
// without a status proves nothing, so 7 has to stay.
test.each([
  ['a new order', 'a refusal', no, undefined],
  ['the same order', 'a record without a status', { message: 'Endpoint request timed out' }, '7'],
])(
  'a bill whose payment is pending is paid again with %s if the reply for its options is %s',
  async (_, _reply, reply, next) => {
    resetAppState({ currentStoreData: { id: '422' } })
    const bill = { cartObj: { orderId: '7', cart_type: '2' }, totalAmount: 850 }
    jest.mocked(openCheckout).mockRejectedValue({})
    const payment = await open({}, bill)
    void startPayment(payment, byCard)
    await advance(7000)
    await open({ 'pay/initiate': [reply] }, bill)
    expect(await findUnpaidBill('422', 850)).toBe(next)
  },
)

// The second page is opened for the same order and offers no payment methods, because it finds the
// lock of the first. Neither page is reloaded: when the 15 minutes are over, both drop the lock
// and show their one category by themselves.
test('after the bank has taken the money, the same order can’t be paid again for 15 minutes', async () => {
  const first = await open()
  void startPayment(first, byCard)
  await advance(7000)
  const second = await open()
  expect(second.state).toMatchObject({ status: 'waiting', lock: { stage: 'paid' }, categories: [] })
  await advance(15 * 60_000)
  for (const { state } of [first, second]) {
    expect([state.status, state.lock]).toEqual([undefined, undefined])
    expect(state.categories).toHaveLength(1)
  }
})

test('while the bank’s page is open, the order can’t be paid elsewhere; if it isn’t paid there, it can', async () => {
  let refuse = () => {}
  jest.mocked(openCheckout).mockReturnValue(new Promise((_, reject) => (refuse = () => reject({}))))
  void startPayment(await open(), byCard)
  // An "atBank" lock lasts three minutes by itself. After four it can only be there because the
  // open checkout keeps renewing it.
  await advance(4 * 60_000)
  // The customer had chosen to pay with the last UPI app, but that was a while ago.
  const other = await open({}, { totalAmount: '249', lastPaymentMethod: { val: 'asha@okaxis' } })
  expect(other.state).toMatchObject({ lock: { stage: 'atBank' }, categories: [] })
  refuse()
  await advance(4000)
  expect(other.state).toMatchObject({ lock: undefined, hasChosenMethod: false, options: { totalAmount: '249' } })
  // The one request belongs to the first page. When the lock goes, the other page loads its
  // options but must not start the payment with the last UPI app by itself, as the customer's
  // press is minutes old.
  expect(requestCount('getConvenienceCharges')).toBe(1)
})

test.each([
  ['doesn’t open the bank’s page', NOT_OPENED, 'refusal'],
  ['is left before the bank’s page opens', CUSTOMER_CANCELLED, undefined],
])('if the browser %s, nothing is locked, and the app only asks about earlier payments', async (_, error, sheet) => {
  const payment = await open()
  // The first 20 seconds let the attempt finish its own checks. Requests are counted only in the
  // 20 seconds after that, so the result shows whether an order is still being followed in the
  // background.
  async function payAndCountStatusRequests(result: object) {
    jest.mocked(openCheckout).mockRejectedValueOnce(result)
    void startPayment(payment, byCard)
    await advance(20_000)
    const count = requestCount('getOrderStatus')
    await advance(20_000)
    return requestCount('getOrderStatus') - count
  }
  expect(await payAndCountStatusRequests(error)).toBe(0)
  expect([payment.state.hasChosenMethod, payment.state.isLoading, payment.state.status]).toEqual([
    false,
    false,
    undefined,
  ])
  expect(payment.state.sheet?.kind).toBe(sheet)
  expect(await findLock(request.cartObj)).toBeUndefined()

  // A checkout that fails without a known reason may have been paid, so the order is followed from
  // here on. A later attempt that never reached the bank must not end that, hence the count above
  // zero.
  await payAndCountStatusRequests({})
  expect(await payAndCountStatusRequests(error)).toBeGreaterThan(0)
})

test('if the app is closed while the bank’s page is open, the order stays locked for three minutes', async () => {
  // Fake time stands still while storage is awaited, so the end is exact: at end - 1 ms the order
  // is locked, and at the end itself it no longer is.
  const [start, end] = [Date.now(), Date.now() + 3 * 60_000]
  await lockOrder(request.cartObj, 'atBank')
  for (const [time, isLocked] of [
    [start, true],
    [end - 1, true],
    [end, false],
  ] as const) {
    jest.setSystemTime(time)
    expect((await findLock(request.cartObj)) !== undefined).toBe(isLocked)
  }
})

// With a plain end time, setting the clock back by 60 minutes would stretch a lock of 15 minutes
// to 75. It has to last its 15 minutes from the new time instead, exact to the millisecond, and
// must not vanish early either.
test('if the phone’s clock is set back, an order that may be paid stays locked for its full time, not longer', async () => {
  await lockOrder(request.cartObj, 'paid')
  jest.setSystemTime(Date.now() - 60 * 60_000)
  expect(await findLock(request.cartObj)).toBeDefined()
  await advance(15 * 60_000 - 1)
  expect(await findLock(request.cartObj)).toBeDefined()
  await advance(1)
  expect(await findLock(request.cartObj)).toBeUndefined()
})

// Both actions are limited by the time since the last one. After the clock has gone back an hour,
// that time is negative, and a simple comparison would refuse for an hour. The counts must
// therefore rise from 1 to 2 in the second round.
test('after the phone’s clock was set back, the customer can pay and check a UPI id again', async () => {
  const payment = await open({ 'pay/process': [no], chkUpiId: [no] })
  for (const attempts of [1, 2]) {
    void startPayment(payment, byCard)
    await advance()
    void payWithSavedId(payment, payment.state.savedIds[0])
    await advance()
    expect([requestCount('pay/process'), requestCount('chkUpiId')]).toEqual([attempts, attempts])
    jest.setSystemTime(Date.now() - 60 * 60_000)
  }
})

// Closing the page ends the renewal of the lock, but not the lock: it is still there two minutes
// later and gone after 3 minutes 20 seconds.
test('if a push message closes the payment page and the bank never replies, the order can be paid again', async () => {
  stayAtBank()
  void startPayment(await open(), byCard)
  await advance(4 * 60_000)
  closePage()
  await advance(2 * 60_000)
  expect(await findLock(request.cartObj)).toBeDefined()
  await advance(80_000)
  expect(await findLock(request.cartObj)).toBeUndefined()

  // The next page must be able to take a lock of its own. The first checkout is still hanging at
  // this point, and must neither block the cash payment nor remove its "placing" lock.
  const next = await open({ 'pay/process': [NEVER] })
  await advance(20_000)
  void startPayment(next, cash)
  await advance(1000)
  expect(await findLock(request.cartObj)).toMatchObject({ stage: 'placing' })
})

test('if the phone has stopped the app at the bank, closing the payment page by a push message locks the order again', async () => {
  stayAtBank()
  void startPayment(await open(), byCard)
  await advance()
  // Only the clock moves here, and no timer runs, as if the phone had suspended the app. After six
  // minutes the unrenewed lock of three has run out, so closing the page has to set it anew: the
  // customer may still be paying at the bank.
  jest.setSystemTime(Date.now() + 6 * 60_000)
  closePage()
  await advance(10_000)
  expect(await findLock(request.cartObj)).toMatchObject({ stage: 'atBank' })
})

// The checkout that is still pending belongs to the closed page. The new page has nothing of its
// own to wait for, so it leaves in the same step: no time is advanced between the agreement and
// the check.
test('going back closes a payment page, although the bank’s page of an earlier one is still open', async () => {
  stayAtBank()
  void startPayment(await open(), byCard)
  await advance()
  closePage()
  await advance(4 * 60_000)
  pressBack(await open())
  const [goOn] = jest.mocked(confirmGoBack).mock.lastCall!
  goOn()
  expect(navigations).toEqual(['cart'])
})

// Both pages open before either payment, so the second one starts without a lock on display. It
// has to look again when the payment starts, and finds that order 7 of the same customer and
// outlet is locked; the bank's page has opened only once.
test('while a slow bank confirms a bill, another bill of this outlet can’t be paid', async () => {
  resetAppState({ currentStoreData: { id: '422' } })
  const billOf = (orderId: string) => ({
    cartObj: { ...payerOf(user), businessId: '422', orderId, cart_type: '2' },
    totalAmount: 850,
  })
  const first = await open({}, billOf('7'))
  // The second page is in another tab.
  const second = await open({}, billOf('8'))
  void startPayment(first, byCard)
  await advance(7000)
  void startPayment(second, byCard)
  await advance(7000)
  expect([second.state.lock?.orderId, jest.mocked(openCheckout).mock.calls.length]).toEqual(['7', 1])
  fakeServer.planReply('getOrderStatus', yes)
  await advance(15_000)
  expect(getAppState().currentPaymentData).toMatchObject({ orderId: '7' })
})

test('the payment of a bill closes if an earlier one for the same meal comes through, although it seemed to have failed', async () => {
  const billOf = (orderId: string) => ({ cartObj: { ...payerOf(user), businessId: '422', orderId, cart_type: '2' } })
  resetAppState({ currentStoreData: { id: '422' } })
  // Only the payment of bill 7 fails; stayAtBank then makes the checkout of bill 8 hang. The
  // default process reply names order 7 in its notes, which is why bill 8 gets a reply of its own.
  jest.mocked(openCheckout).mockRejectedValueOnce({})
  void startPayment(await open({}, billOf('7')), byCard)
  await advance(7000)
  closePage()
  openScreens = [{ name: 'PaymentGatewayScreen', params: billOf('8') }]
  stayAtBank()
  void startPayment(await open({ 'pay/process': [{ ...yes, json: { order_id: 'order_1' } }] }, billOf('8')), byCard)
  await advance(1000)
  // The key matches the order number instead of the path, so only the status of bill 7 turns to
  // paid. The page for bill 8 has to close because of it, and its lock has to go as well.
  fakeServer.planReply('orderId=7', yes)
  await advance(15_000)
  expect([navigations, await findLock(billOf('8').cartObj)]).toEqual([['order'], undefined])
})

// A start of the app renews such a lock even if its three minutes are long over, as after ten
// minutes. It does so once: after another three minutes, the second call leaves the order
// unlocked, so restarts can't block it for good.
test.each([1, 10])(
  '%i minutes after the phone closed the app at the bank, its next start locks the order once more',
  async minutes => {
    await lockOrder(request.cartObj, 'atBank')
    await advance(minutes * 60_000)
    for (const isLocked of [true, false]) {
      await prolongBankLocks()
      expect((await findLock(request.cartObj)) !== undefined).toBe(isLocked)
      await advance(3 * 60_000)
    }
  },
)

/**
 * An item without an order number: it has been added to the cart since, and shows that guests are
 * still ordering at the table.
 */
const nextRound = [{ itemId: 'cola' }]
// The last column is the table number in storage afterwards; undefined means that it was removed.
// It stays for bills and pickups, and also when the cart holds a new round, because the guests
// then still sit there.
test.each([
  ['a bill', { cart_type: '2' }, '12', [], '12'],
  ['a pickup', { orderType: 2, tableNo: '' }, '12', [], '12'],
  ['the order of this table', { orderType: 3, tableNo: '12' }, '12', [], undefined],
  ['the first round at this table', { orderType: 3, tableNo: '12' }, '12', nextRound, '12'],
  ['an order without a table', { orderType: 3, tableNo: '' }, NO_TABLE, [], undefined],
])('%s that is paid late clears only a table that guests have left', async (_, cartObj, stored, lines, tableNumber) => {
  resetAppState({ addedMenuItems: lines })
  await saveTableData({ tableNumber: stored })
  const payment = await open({}, { cartObj: { orderId: '7', ...cartObj }, totalAmount: 850 })
  void startPayment(payment, byCard)
  await advance(7000)
  void returnToCart(payment)
  fakeServer.planReply('getOrderStatus', yes)
  await advance(20_000)
  expect([navigations.at(-1), (await getTableData())?.tableNumber]).toEqual(['order', tableNumber])
})

// The first reply has status 1, yet contains nothing that a gateway could charge, so it has to end
// like a refusal. If the order were locked or followed anyway, the customer would be blocked over
// a payment that never began.
test.each([
  ['without an amount or an order for the gateway', { status: 1, msg: 'Success', json: {} }, /^Nothing was paid\. /],
  ['that refuses the payment', { status: 0, msg: 'Sold out' }, /^Sold out$/],
])('a reply %s ends the payment at once, and leaves nothing locked or followed', async (_, reply, text) => {
  const payment = await open({ 'pay/process': [reply] })
  void startPayment(payment, byCard)
  await advance(1000)
  expect(openCheckout).not.toHaveBeenCalled()
  expect(payment.state).toMatchObject({ hasChosenMethod: false, isLoading: false })
  expect(payment.state.sheet).toMatchObject({ reply: { msg: expect.stringMatching(text) } })
  // Here null means that no locks are stored, and '[]' that the list of followed orders exists but
  // is empty.
  expect([await getData('order_locks'), await getData('followed_orders')]).toEqual([null, '[]'])
})

// The customer may leave the page after 25 seconds, but the request may still be on its way to the
// server. The "placing" lock therefore outlasts both the page and the usual timeouts, and only the
// reply removes it and opens the order.
test('the order can’t be changed until the server has replied to a cash request', async () => {
  const payment = await open({ 'pay/process': [NEVER], getOrderStatus: [no] })
  void startPayment(payment, cash)
  await advance(25_000)
  void returnToCart(payment)
  await advance(10_000)
  expect([navigations, (await findLock(request.cartObj))?.stage]).toEqual([['cart'], 'placing'])
  await fakeServer.reply('pay/process', yes)
  await advance()
  expect([navigations, await findLock(request.cartObj)]).toEqual([['cart', 'order'], undefined])
})

test('if the bank would take another amount than the page shows, the order is compared again', async () => {
  // The first comparison is made before the payment, the second after the process reply. Its 48500
  // stands for 485, not for the 249 on the page, so the order is checked again, and "changed"
  // leads to the cart before the bank's page opens.
  const checkOrder = jest.fn<Promise<OrderCheck>, []>().mockResolvedValueOnce('same').mockResolvedValueOnce('changed')
  const process = { status: 1, json: { amount: 48500, notes: {} } }
  const payment = await open({ 'pay/process': [process] }, { totalAmount: '249', checkOrder })
  void startPayment(payment, byCard)
  await advance()
  expect(openCheckout).not.toHaveBeenCalled()
  expect(navigations).toEqual(['cart'])
})

// Both payments are for order 7, and both learn that it is paid. Whichever is first opens the
// order and reports the purchase; the other must notice that this is done.
test('an order with two payments is shown and reported once', async () => {
  const first = await open({ getOrderStatus: [no, LOST, yes] })
  void startPayment(first, byCard)
  await advance(2000)
  const second = await open({ getOrderStatus: [yes] })
  void startPayment(second, byCard)
  await advance(10_000)
  expect(navigations).toEqual(['order'])
  expect(fbPurchasedEvent).toHaveBeenCalledTimes(1)
})

test('the card isn’t stored once the gateway has it', async () => {
  const payment = await open()
  void startPayment(payment, byCard)
  await advance()
  // First makes sure that the gateway did get the number, since the next check would prove little
  // otherwise. Turning the whole state into text finds the number at any depth.
  expect(JSON.stringify(jest.mocked(openCheckout).mock.lastCall)).toContain(card.cardNumber)
  expect(JSON.stringify([payment.lastAttempt, payment.state])).not.toContain(card.cardNumber)
})

test('no second payment starts while the customer is going back', async () => {
  const payment = await open({ getOrderStatus: [no] })
  void startPayment(payment, byCard)
  await advance(7000)
  // Removes the "waiting" status, which could otherwise stop the second payment by itself. That
  // payment is started just before the customer goes back, so it has to notice the going back
  // during its own steps and give up.
  payment.set({ status: undefined })
  void startPayment(payment, byCard)
  void returnToCart(payment)
  await advance(6000)
  expect(navigations).toEqual(['cart'])
  expect(openCheckout).toHaveBeenCalledTimes(1)
})

// A bad total can come from the options or from the fee. In the first case no method is offered;
// in the second the payment stops before the sheet with the fee appears, and the page is usable
// again. Neither sends a payment request.
test.each([undefined, null, '', 'NaN'])('nothing is paid if the total is %p', async totalAmount => {
  const payment = await open({ 'pay/initiate': [{ ...options, totalAmount }] })
  expect(payment.state).toMatchObject({ categories: [], loadError: 'Something went wrong!' })
  const withFee = await open({ getConvenienceCharges: [{ status: 1, conv_fee: '5', total: totalAmount }] })
  void startPayment(withFee, byCard)
  await advance()
  expect(withFee.state).toMatchObject({ sheet: undefined, hasChosenMethod: false })
  expect(requestCount('pay/process')).toBe(0)
})

// The mocked confirmGoBack never calls its argument, so reaching the cart proves that the customer
// wasn't asked.
test('going back needs no confirmation if the options couldn’t be loaded', async () => {
  const payment = await open({ 'pay/initiate': [no], getOrderStatus: [no] })
  pressBack(payment)
  await advance()
  expect(navigations).toEqual(['cart'])
})

test('a UPI id isn’t charged if its sheet was closed during the check, even if it is open again', async () => {
  const payment = await open({ chkUpiId: [yes] })
  payment.set({ sheet: { kind: 'upi' } })
  void payWithTypedId(payment, 'asha@okaxis')
  // A new object of the same kind takes the place of the sheet that the check began with.
  // Comparing the kinds would miss this, and a customer who had cancelled would be charged. That
  // no fee is requested shows that the payment didn't go on.
  payment.set({ sheet: { kind: 'upi' } })
  await advance()
  expect(requestCount('chkUpiId')).toBe(1)
  expect(requestCount('getConvenienceCharges')).toBe(0)
})

// The typed id is tried twice and the saved one once, each without a usable reply. Since this says
// nothing about the id, it must stay in savedIds and show no error. The two seconds in between
// satisfy the pause between checks.
test('a lost reply to the check of a UPI id shows no error there, and the id can be used again', async () => {
  const payment = await open({ chkUpiId: [LOST, '<html>', LOST, yes] })
  const [id] = payment.state.savedIds
  payment.set({ sheet: { kind: 'upi' } })
  for (let press = 0; press < 3; press++) {
    void (press < 2 ? payWithTypedId(payment, 'asha@okaxis') : payWithSavedId(payment, id))
    await advance(2000)
    expect(payment.state).toMatchObject({ upiError: '', isCheckingUpi: false, isLoading: false, savedIds: [id] })
  }
  void payWithSavedId(payment, id)
  await advance()
  expect(openCheckout).toHaveBeenCalledTimes(1)
})

test('a UPI id can be checked again after two seconds', async () => {
  const payment = await open({ chkUpiId: [{ status: 0, msg: 'Nobody has this id' }, yes] })
  payment.set({ sheet: { kind: 'upi' } })
  await payWithTypedId(payment, 'asha@oaxis')
  // Pressed right after the first refusal, so it is turned away without a check. The message is
  // still there after one second and disappears when two have passed.
  void payWithTypedId(payment, 'asha@okaxis')
  await advance(1000)
  expect(payment.state.upiError).toBe('Please wait before checking again')
  await advance(1000)
  expect(payment.state.upiError).toBe('')
})

test('if the app of a saved UPI id isn’t installed, the id itself gets the payment request', async () => {
  const payment = await open({ chkUpiId: [yes] })
  expect(payment.state.savedIds).toHaveLength(1)
  void payWithSavedId(payment, payment.state.savedIds[0])
  await advance()
  const [gatewayOptions] = jest.mocked(openCheckout).mock.lastCall!
  expect(gatewayOptions).toMatchObject({ vpa: 'asha@okaxis' })
  expect(gatewayOptions).not.toHaveProperty('upi_app_package_name')
})

// The reply has a status but no amount or gateway order. With a card that would end the payment;
// for the wallet it is enough, and the status request confirms the order.
test('the server’s own wallet opens no gateway', async () => {
  const payment = await open({ 'pay/process': [yes], getOrderStatus: [yes] })
  void payWithWallet(payment, { value_id: '1', name: 'Wallet' })
  await advance(2000)
  expect(openCheckout).not.toHaveBeenCalled()
  expect(navigations).toEqual(['order'])
})

test.each<[string, PaymentChoice, Partial<PaymentRequest>]>([
  ['cash', cash, {}],
  ['a card', byCard, {}],
  ['cash for packs', cash, { vuzezuLocker: true, url: undefined, totalAmount: '99' }],
])('no request for %s contains "undefined", "null" or "NaN"', async (_, choice, changes) => {
  resetAppState({ currentStoreData: { id: '421' } })
  const cartObj = { orderId: '7', businessId: '421', orderType: 1, vuzezuLocker: changes.vuzezuLocker }
  jest.mocked(openCheckout).mockRejectedValue({})
  const packs = { 'PackageConfiguration/getPayment': [options], 'PackageConfiguration/process': [no] }
  const payment = await open(packs, { ...changes, cartObj })
  void startPayment(payment, choice)
  await advance(7000)
  void payWithCashRetry(payment)
  await advance(7000)
  // This part of the word occurs in both process paths, the one for orders and the one for packs.
  // The check keeps the test from passing merely because nothing was sent.
  expect(requestCount('rocess')).toBeGreaterThan(0)
  const values = fakeServer.sent().flatMap(({ fields }) => Object.values(fields))
  // Converting with String finds real undefined and null as well as their names sent as text, for
  // instance from a template string.
  expect(values.filter(value => /^(?:undefined|null|NaN)$/.test(String(value)))).toEqual([])
})

// The press on the cart page counts as consent to the amount shown there. With 249 on both sides
// the payment starts by itself; with 125 against 249 the customer has to decide again.
test.each([
  ['249', 1],
  ['125', 0],
])('with ₹%s on the cart page, one press pays %i times if the server’s total is ₹249', async (totalAmount, times) => {
  await open({}, { totalAmount, lastPaymentMethod: { val: 'asha@okaxis' } })
  await advance(1000)
  expect(requestCount('pay/process')).toBe(times)
})

describe('right before a payment, the order is compared with what the customer has seen', () => {
  // The fee is accepted twice, like a double tap. The table below still expects a single payment
  // request.
  const payWithFee = async (payment: Payment) => {
    await startPayment(payment, byCard)
    acceptFee(payment)
    acceptFee(payment)
  }
  const payAfterFailure = (payment: Payment) => {
    payment.set({ status: 'failed' })
    return payWithCashRetry(payment)
  }
  const fee = { getConvenienceCharges: [{ status: 1, total: '254' }] }
  const isPlaced = { getOrderStatus: [yes] }

  // The columns after the replies are the screens that open and the number of payment requests.
  // Only "same" may pay. "gone" needs the order's status, since a placed order leaves the cart
  // just as an emptied one does, and "unknown" leaves the customer on the page to try again.
  test.each<[string, OrderCheck, (payment: Payment) => unknown, Replies, string[], number]>([
    ['the same, cash', 'same', payment => startPayment(payment, cash), {}, ['order'], 1],
    ['the same, with a fee', 'same', payWithFee, fee, [], 1],
    ['changed, cash', 'changed', payment => startPayment(payment, cash), {}, ['cart'], 0],
    ['changed, with a fee', 'changed', payWithFee, fee, ['cart'], 0],
    ['changed, after a failed payment', 'changed', payAfterFailure, {}, ['cart'], 0],
    ['gone, because it was emptied', 'gone', payment => startPayment(payment, cash), {}, ['cart'], 0],
    ['gone, because it was placed', 'gone', payment => startPayment(payment, cash), isPlaced, ['order'], 0],
    ['unknown', 'unknown', payment => startPayment(payment, cash), {}, [], 0],
  ])('%s', async (_, result, press, replies, opened, payments) => {
    const payment = await open(replies, { totalAmount: '249', checkOrder: async () => result })
    void press(payment)
    await advance()
    expect(navigations).toEqual(opened)
    expect(requestCount('pay/process')).toBe(payments)
    if (result === 'unknown') expect(payment.state).toMatchObject({ hasChosenMethod: false, isLoading: false })
  })

  // The cart page showed 125 and the options say 249, so the comparison doesn't wait for a
  // payment. If the order is the same, the new total is displayed, but the last method isn't
  // charged automatically. If it has changed, the options aren't even kept.
  test.each<[OrderCheck, string[], string]>([
    ['same', [], '249'],
    ['changed', ['cart'], ''],
  ])('at once if the options have another total: %s', async (result, opened, total) => {
    const lastPaymentMethod = { val: 'asha@okaxis' }
    const payment = await open({}, { totalAmount: '125', lastPaymentMethod, checkOrder: async () => result })
    expect(navigations).toEqual(opened)
    expect(payment.state.options?.totalAmount ?? '').toBe(total)
    expect(requestCount('pay/process')).toBe(0)
  })
})

// The customer is in the cart from the seventh second on, so only the polling in the background
// can find the order. Even after five minutes it has to ask again within 15 seconds of the bank's
// confirmation.
test.each([
  ['after 10 s', 10_000],
  ['after 30 s', 30_000],
  ['after 5 minutes', 5 * 60_000],
])('if the bank confirms %s, the order is shown, although the customer has gone back', async (_, time) => {
  const payment = await open()
  void startPayment(payment, byCard)
  await advance(7000)
  void returnToCart(payment)
  await advance(time - 7000)
  expect(navigations).toEqual(['cart'])
  fakeServer.planReply('getOrderStatus', yes)
  await advance(15_000)
  expect(navigations).toEqual(['cart', 'order'])
  expect(getAppState().currentPaymentData).toMatchObject({ orderId: '7' })
})

// The page showed 249, the customer accepted a fee of 5, and the placed order has a total of 254
// without naming a fee. Unless the accepted total counts as seen, this would look like a raised
// price and bring up a dialog.
test('the accepted fee counts as no change, although the bill of the placed order doesn’t name it', async () => {
  await setShownTotal({ orderId: '7', total: '249' })
  const placedOrder = { status: 1, rows: { orderDetails: [{ orderId: '7', totalAmt: '254' }] } }
  const fee = { getConvenienceCharges: [{ status: 1, conv_fee: '5', total: '254' }], 'client/cart': [placedOrder] }
  const payment = await open({ ...fee, getOrderStatus: [yes] }, { totalAmount: '249' })
  await startPayment(payment, byCard)
  acceptFee(payment)
  await advance(7000)
  expect([navigations, requestCount('client/cart')]).toEqual([['order'], 1])
  expect(showDialog).not.toHaveBeenCalled()
})

test.each([
  ['a minute', ['order'], 0],
  ['an hour', [], 1],
])('after the app was closed for %s, its next start tells that the order is placed', async (time, opened, dialogs) => {
  const payment = await open()
  void startPayment(payment, byCard)
  await advance(7000)
  // Dropping the timers ends the polling as closing the app would, while the followed order stays
  // in storage. The next start is then imitated by calling pollOrders, twice, because the second
  // call must not tell the customer again.
  jest.clearAllTimers()
  jest.setSystemTime(Date.now() + (time === 'an hour' ? 60 : 1) * 60_000)
  fakeServer.planReply('getOrderStatus', yes)
  // The followed orders outlive the app in storage, so the session token must not be written there
  // with them.
  expect(JSON.stringify(await getData('followed_orders'))).not.toContain(user.token)
  void pollOrders()
  await advance()
  void pollOrders()
  await advance()
  expect(navigations).toEqual(opened)
  expect(showDialog).toHaveBeenCalledTimes(dialogs)
})

test.each([
  ['another tab has told the customer', 60_000, () => unlockAndMarkAsShown({ paid: request.cartObj })],
  ['the polling finds the order after an hour', 60 * 60_000, pollOrders],
])('an open payment page closes when %s', async (_, time, find) => {
  openScreens = [{ name: 'PaymentGatewayScreen', params: request }]
  const payment = await open()
  void startPayment(payment, byCard)
  await advance(7000)
  jest.clearAllTimers()
  jest.setSystemTime(Date.now() + time)
  fakeServer.planReply('getOrderStatus', yes)
  await find()
  // If another tab has already told the customer, this page may not have moved yet, and going back
  // then has to lead to the order. In both cases the order opens once, without a dialog on top.
  if (!navigations.length) void returnToCart(payment)
  await advance()
  expect(navigations).toEqual(['order'])
  expect(showDialog).not.toHaveBeenCalled()
})

test.each([
  ['at once', [no, yes], 5000],
  ['late', [no, no, no, yes], 25_000],
])(
  'if the customer signs out in another tab while paying and the bank confirms %s, the payment page tells it',
  async (_, status, time) => {
    openScreens = [{ name: 'PaymentGatewayScreen' }]
    const cartObj = { ...request.cartObj, ...payerOf(user) }
    const payment = await open({ getOrderStatus: status }, { cartObj })
    // Signing out happens while the bank's page is open, and the checkout resolves after it. The
    // status requests must therefore use the phone number and token from before, as the stored
    // ones are gone. With nobody signed in, a dialog tells of the order instead of its screen.
    jest.mocked(openCheckout).mockImplementation(forgetCustomer)
    void startPayment(payment, byCard)
    await advance(time)
    expect(fakeServer.sent('getOrderStatus').at(-1)?.fields).toMatchObject({ mobileNo: user.phone, token: user.token })
    expect(navigations).toEqual([])
    expect(showDialog).toHaveBeenCalledWith('Order #7', 'Your order has come through.', expect.anything())
  },
)

// The number alone doesn't identify an order: packs can have the number 7 too, and only
// vuzezuLocker tells them apart.
test.each<[string, PaymentRequest['cartObj']]>([
  ['another order', { orderId: '8' }],
  ['packs with the same number', { orderId: '7', vuzezuLocker: true }],
])(
  'an order that comes through late doesn’t disturb the payment of %s, and removes only its own items',
  async (_, cartObj) => {
    const lines = [{ itemId: 'pizza', orderId: '7' }, { itemId: 'cake', orderId: '8' }, { itemId: 'cola' }]
    resetAppState({ addedMenuItems: lines })
    const late = await open({ getOrderStatus: [...Array(5).fill(LOST), yes], 'client/cart': [LOST] })
    void startPayment(late, byCard)
    await advance(6000)
    void returnToCart(late)
    await advance()
    closePage()
    openScreens = [{ name: 'PaymentGatewayScreen', params: { cartObj } }]
    const current = await open({ getOrderStatus: [yes] }, { cartObj })
    // Forgets the calls made for the late order's own page, so that the check below covers only
    // the time in which the other payment is open.
    jest.mocked(leaveCheckout).mockClear()
    await advance(15_000)
    expect(navigations).toEqual(['cart'])
    expect(leaveCheckout).not.toHaveBeenCalled()
    expect(current.state.isDone).toBe(false)
    // Just the pizza belongs to order 7. The cake of order 8 and the cola without an order number
    // must still be in the cart.
    expect(getAppState().addedMenuItems).toEqual(lines.slice(1))
    expect(showDialog).toHaveBeenCalledWith('Order #7', 'Your earlier order has come through.', expect.anything())
  },
)

// The page gives up after the third no and shows "failed", but a lost cash request can still reach
// the server late. The order is followed further, and the fourth reply opens it.
test('a cash order is found if its request arrives after three unpaid replies', async () => {
  const payment = await open({ 'pay/process': [LOST], getOrderStatus: [no, no, no, yes] })
  void startPayment(payment, cash)
  await advance(6000)
  expect(payment.state).toMatchObject({ hasChosenMethod: false, status: 'failed' })
  await advance(15_000)
  expect(navigations).toEqual(['order'])
})

// The server would say yes from here on, so any further request would open the order. Neither a
// request nor a screen may follow within a minute of the sign-out.
test('polling in the background ends after a sign-out', async () => {
  const cartObj = { ...request.cartObj, contactMappingId: user.contactMappingId }
  const payment = await open({ getOrderStatus: [LOST], 'client/cart': [LOST] }, { cartObj })
  void startPayment(payment, byCard)
  await advance(6000)
  await forgetCustomer()
  const count = requestCount('getOrderStatus')
  fakeServer.planReply('getOrderStatus', yes)
  await advance(60_000)
  expect([requestCount('getOrderStatus'), navigations]).toEqual([count, []])
})

// A lost reply is treated like a refusal with a neutral text. toEqual compares the whole sheet, so
// an added hint about the card would fail the test.
test('without a reply the message doesn’t blame the payment method', async () => {
  const payment = await open({ 'pay/process': [LOST] })
  void startPayment(payment, byCard)
  await advance()
  expect(payment.state.sheet).toEqual({ kind: 'refusal', reply: { status: 0, msg: 'Something went wrong' } })
})

// The process reply alone isn't enough for a success here. With no bank involved there is also
// nothing to wait for, so the page ends in "failed", not "waiting".
test('a method without a gateway, such as "pay later", reports an order only if the server has it', async () => {
  const payment = await open({ getOrderStatus: [no] })
  void startPayment(payment, { category: '7', label: 'pay later' })
  await advance(7000)
  expect([payment.state.status, navigations]).toEqual(['failed', []])
})
