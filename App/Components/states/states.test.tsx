import { fireEvent, render, screen } from '@testing-library/react-native'
import { onOnline } from '../../platform/connection'
import { downloadedPercent, sizeText } from '../older/updateProgress'
import { EmptyList } from './EmptyList'
import { ErrorView } from './ErrorView'
import { hasSecondCard } from './LoadingSkeleton'
import { ScreenStateOverlay } from './ScreenStateOverlay'

const { recordRequestResult } =
  jest.requireActual<typeof import('../../platform/connection')>('../../platform/connection.ts')

test.each([
  ['Network Error', 'Network Error'],
  ['network error', 'Something went wrong!'],
  ['Request failed with status code 500', 'Something went wrong!'],
  [undefined, 'Something went wrong!'],
])('the error message %j is shown as "%s"', (message, text) => {
  render(<ErrorView show message={message} />)
  fireEvent.press(screen.getByText('Try Again'))
  expect(screen.getByText(text)).toBeTruthy()
})

test('offline, a failure says so and is retried when the phone is back online', () => {
  recordRequestResult('The Internet connection appears to be offline.')
  const onRetry = jest.fn()
  render(<EmptyList list={{ isLoading: false, hasFailed: true, load: onRetry }} />)
  expect(screen.getByText('No internet connection')).toBeTruthy()
  recordRequestResult()
  jest.mocked(onOnline).mock.lastCall![0]()
  expect(onRetry).toHaveBeenCalledTimes(1)
})

test('ScreenStateOverlay shows nothing without a state, and several states together', () => {
  render(<ScreenStateOverlay showLoader={false} showErrorView={0} errorViewMessage="Network Error" />)
  expect(screen.toJSON()).toBeNull()
  screen.rerender(
    <ScreenStateOverlay
      showLoader
      showErrorView={new Error()}
      showEmptyFeedView
      emptyFeedViewMessage="Menu is empty!"
    />,
  )
  expect(screen.getByText('Menu is empty!')).toBeTruthy()
  expect(screen.getByText('Try Again')).toBeTruthy()
  expect(screen.getByLabelText('Loading')).toBeTruthy()
})

type Skeleton = Parameters<typeof hasSecondCard>[0]
const bothApplied: Skeleton = { isRizuvaBalanceChecked: true, showDiscountAppliedView: true }
const wallet = (order: object): Skeleton['cartData'] => ({ orderDetails: [order] })
test.each<[string, Skeleton, boolean]>([
  ['coins and discount applied', { ...bothApplied, cartData: wallet({ wallet: '0', wallet_total: '50' }) }, false],
  ['coins not applied', { ...bothApplied, isRizuvaBalanceChecked: false }, true],
  ['coins in use', { ...bothApplied, cartData: wallet({ wallet: '1', wallet_total: '0', wallet_amount: '20' }) }, true],
  ['no coins to use', { ...bothApplied, cartData: wallet({ wallet: '1', wallet_total: '0' }) }, false],
  [
    'a placed order',
    { ...bothApplied, isReadOnly: true, cartData: wallet({ wallet: '1', wallet_total: '50' }) },
    false,
  ],
])('hasSecondCard with %s', (_case, props, isThere) => {
  expect(hasSecondCard(props)).toBe(isThere)
})

test.each([
  [512, 1024, '50%', '512 Bytes', '1 KB'],
  [0, 0, '0%', '0 Byte', '0 Byte'],
  [1_572_864, 1_572_864, '100%', '2 MB', '2 MB'],
  [1, 2 ** 60, '0%', '1 Bytes', '1048576 TB'],
])('%d of %d bytes are shown as %s ( %s / %s )', (received, total, percent, receivedText, totalText) => {
  expect([`${downloadedPercent(received, total)}%`, sizeText(received), sizeText(total)]).toEqual([
    percent,
    receivedText,
    totalText,
  ])
})
