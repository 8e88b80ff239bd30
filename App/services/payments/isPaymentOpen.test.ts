import { NavigationService } from '../../core/NavigationService'
import { afterPayment } from './isPaymentOpen'

afterEach(() => NavigationService.setTopLevelNavigator(null))

test.each([
  ['the app’s own payment page', { name: 'PaymentGatewayScreen' }],
  ['the web payment page', { name: 'WebViewScreen', params: { orderDetails: {} } }],
])('afterPayment waits while %s is open, and calls back once', (_, page) => {
  const home = { name: 'HomeScreen' }
  let routes: object[] = [home, page]
  const listeners = new Set<() => void>()
  const open = (next: object[]) => {
    routes = next
    for (const listener of listeners) listener()
  }
  NavigationService.setTopLevelNavigator({
    getRootState: () => ({ routes }),
    addListener(_event: string, listener: () => void) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  } as never)
  const callback = jest.fn()
  afterPayment(callback)
  open([home, page, { name: 'WebViewScreen' }])
  expect(callback).not.toHaveBeenCalled()
  open([home])
  open([home, { name: 'WebViewScreen' }])
  expect(callback).toHaveBeenCalledTimes(1)
})

test('afterPayment calls back at once if no payment page is open', () => {
  const callback = jest.fn()
  afterPayment(callback)
  expect(callback).toHaveBeenCalledTimes(1)
})
