import * as analytics from '../../platform/analytics'
import { isTrackingAllowed } from '../../platform/trackingPermission'
import * as events from './analyticsEvents'

jest.mock('../../platform/analytics', () => ({
  logEvent: jest.fn(async () => {}),
  logFacebookEvent: jest.fn(),
  logFacebookPurchase: jest.fn(),
  logAggregatedEvent: jest.fn(),
  setAnalyticsUser: jest.fn(),
  setAnalyticsUserDetails: jest.fn(),
}))
jest.mock('../../platform/trackingPermission', () => ({ isTrackingAllowed: jest.fn(async () => true) }))

const { logEvent, logFacebookEvent, logFacebookPurchase, logAggregatedEvent } = analytics
beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockImplementation()
})
const outlet = ['7', 'Baner', 'Pune'] as const
const nothingSent = () =>
  [logEvent, logFacebookEvent, logAggregatedEvent].every(send => jest.mocked(send).mock.calls.length === 0)

test.each([
  ['abc', '1'],
  [-1, 1],
  ['199', '0'],
  ['199', 'x'],
])('an item with the price %j and the quantity %j is not reported as added', (price, quantity) => {
  events.fbAddToCartEvent('Farmhouse', 11, price, quantity, ...outlet)
  expect(nothingSent()).toBe(true)
})

test('the value of an added item is its unit price, whatever the quantity', () => {
  events.fbAddToCartEvent('Farmhouse', 11, '199.00', '2.9', ...outlet)
  expect(logEvent).toHaveBeenCalledWith('add_to_cart', {
    item_name: 'Farmhouse',
    item_id: 11,
    price: 199,
    quantity: 2,
    description: 'Event is called when user adds item to cart',
    parentId: '5',
    businessId: '7',
    outletLocation: 'Baner, Pune',
    value: 199,
    currency: 'INR',
  })
  const record = { content_type: 'product', content_id: 11, value: 199, currency: 'INR' }
  expect(logFacebookEvent).toHaveBeenCalledWith('AddToCart', record, 199)
  expect(logAggregatedEvent).toHaveBeenCalledWith('AddToCart', 199, 'INR', record)
})

test('a free item is reported as viewed, an item without a price is not', () => {
  events.fbContentViewdEvent('Dip', 5, undefined, ...outlet)
  expect(nothingSent()).toBe(true)
  events.fbContentViewdEvent('Dip', 5, '0', ...outlet)
  expect(logEvent).toHaveBeenCalledWith('content_viewed', expect.objectContaining({ itemPrice: '0', value: 0 }))
})

test('a purchase is reported with all its lines, and to Facebook as a purchase', () => {
  const lines = [
    { feed_Id: 11, itemName: 'Farmhouse', sp: '199.50', qty: '2' },
    { feed_Id: 12, itemName: 'Cola', sp: 40, qty: 1 },
  ]
  events.fbPurchasedEvent('900', 'FEAST', '439', 'upi', 'UPI', ...outlet, lines)
  const items = [
    { id: 11, item_id: 11, item_name: 'Farmhouse', index: 0, price: 199.5, quantity: 2, currency: 'INR' },
    { id: 12, item_id: 12, item_name: 'Cola', index: 1, price: 40, quantity: 1, currency: 'INR' },
  ]
  expect(logEvent).toHaveBeenCalledWith(
    'purchase',
    expect.objectContaining({ orderId: '900', transaction_id: '900', totalAmount: '439', value: 439, items }),
  )
  const record = {
    content_type: 'product',
    content_ids: [11, 12],
    value: 439,
    currency: 'INR',
    num_items: 2,
    contents: items,
  }
  expect(logFacebookPurchase).toHaveBeenCalledWith(439, 'INR', record)
  expect(logAggregatedEvent).toHaveBeenCalledWith('Purchase', 439, 'INR', record)
  expect(logFacebookEvent).not.toHaveBeenCalled()
})

test('a checkout without lines is reported with empty lists', () => {
  events.fbInitiateCheckoutEvent('900', undefined, '0', ...outlet)
  expect(logEvent).toHaveBeenCalledWith('begin_checkout', expect.objectContaining({ coupon: '', items: [] }))
  expect(logFacebookEvent).toHaveBeenCalledWith('InitiateCheckout', expect.objectContaining({ content_ids: [] }), 0)
})

test('an event that could not be sent causes no error', async () => {
  jest.mocked(logEvent).mockRejectedValueOnce(new Error('no service'))
  events.fbSendOtpEvent()
  await Promise.resolve()
  expect(logFacebookEvent).toHaveBeenCalledWith('send_otp')
})

const asha = ['9876543210', 'asha@example.com', 'Asha Rao'] as const

test('Facebook gets the data of the customer if tracking is allowed', async () => {
  await events.fbSetUserIdEvent(41)
  await events.fbSetUserDataEvent(...asha)
  await events.fbSetUserIdEvent(null)
  expect(jest.mocked(analytics.setAnalyticsUser).mock.calls).toEqual([['41'], [null]])
  expect(analytics.setAnalyticsUserDetails).toHaveBeenCalledWith({
    phone: '9876543210',
    email: 'asha@example.com',
    firstName: 'Asha Rao',
    lastName: '',
  })
})

test('Facebook gets no data of the customer if tracking is refused', async () => {
  jest.mocked(isTrackingAllowed).mockResolvedValue(false)
  await events.fbSetUserIdEvent(41)
  await events.fbSetUserDataEvent(...asha)
  expect(analytics.setAnalyticsUser).toHaveBeenCalledWith(null)
  expect(analytics.setAnalyticsUserDetails).toHaveBeenCalledWith({ phone: '', email: '', firstName: '', lastName: '' })
})

test('if FB_EVENTS_ENABLED is false, only sign-ins are reported', async () => {
  jest.resetModules()
  jest.doMock('./analyticsConstants', () => ({
    ...jest.requireActual('./analyticsConstants'),
    FB_EVENTS_ENABLED: false,
  }))
  const quiet: typeof events = require('./analyticsEvents')
  const sent: typeof analytics = require('../../platform/analytics')
  quiet.fbAddToCartEvent('Farmhouse', 11, 199, 1, ...outlet)
  quiet.fbPaymentFailedEvent('900', '', '439', [])
  await quiet.fbSetUserIdEvent(41)
  expect(sent.logEvent).not.toHaveBeenCalled()
  expect(sent.setAnalyticsUser).not.toHaveBeenCalled()
  quiet.fbLoginSuccessEvent()
  expect(sent.logEvent).toHaveBeenCalledWith('login_success', undefined)
})
