import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { startAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { TessaraPayScreen } from './TessaraPayScreen'

jest.mock('../../config/flags', () => ({ ...jest.requireActual('../../config/flags'), DirectPayTipEnabled: true }))
jest.mock('../../services/outlets/locateCustomer', () => ({ locateCustomer: async () => 'failed' }))
jest.mock('../../services/payments/lastPaymentMethod', () => ({ loadLastPaymentMethod: async () => undefined }))
jest.mock('../../services/api/makeApiCall', () => ({
  async makeApiCall(_: string, url: string, onSuccess: (reply: unknown) => void, __: unknown, form?: FormData) {
    if (url.includes('Cart')) mockSentAmounts.push(form!.get('orderAmount'))
    onSuccess({ status: 1, orderId: 9, data: [{ id: 3, MOV: '', discount_pct: '10' }] })
  },
}))
const mockSentAmounts: unknown[] = []

const press = (name: RegExp | string) => fireEvent.press(screen.getByRole('button', { name }))
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))

test('a tip comes on top of the bill, is sent with it, and goes when it is cleared', async () => {
  jest.useFakeTimers()
  jest.spyOn(NavigationService, 'navigate').mockImplementation()
  startAppState({ currentStoreData: { id: '422' } })
  render(<TessaraPayScreen {...({ route: {} } as Parameters<typeof TessaraPayScreen>[0])} />)
  await pass(500)
  fireEvent.changeText(screen.getByLabelText('Bill amount'), '1000')
  fireEvent(screen.getByLabelText('Bill amount'), 'blur')
  press('₹30')
  screen.getByText('₹930')

  press('Other')
  const ownTip = screen.getByLabelText('Enter Tip Amount')
  for (const typed of ['55.5', '-50']) fireEvent.changeText(ownTip, typed)
  screen.getByText('₹955.5')
  press('Pay Securely ₹900 (+55.5 Tip)')
  await pass(500)

  press('Clear Tip Amount')
  press('Pay Securely ₹900')
  await pass(500)
  expect(mockSentAmounts).toEqual(['1055.5', '1000'])
  jest.useRealTimers()
})
