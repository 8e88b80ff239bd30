import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { fakeServer } from '../../services/api/fakeServer'
import { delay } from '../../services/api/fetchReply'
import { loadLastPaymentMethod } from '../../services/payments/lastPaymentMethod'
import { TessaraPayScreen } from './TessaraPayScreen'

jest.mock('../../config/flags', () => ({ ...jest.requireActual('../../config/flags'), DirectPayTipEnabled: true }))
jest.mock('@react-navigation/native', () => ({ useFocusEffect: (effect: () => void) => useEffectOfReact(effect) }))
const useEffectOfReact = (effect: () => void) => useEffect(effect, [effect])
jest.mock('../../services/outlets/locateCustomer', () => ({ locateCustomer: async () => 'failed' }))
jest.mock('../../services/payments/lastPaymentMethod', () => ({
  loadLastPaymentMethod: jest.fn(async () => undefined),
}))
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

const press = (name: RegExp | string) => fireEvent.press(screen.getByRole('button', { name }))
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
const type = (amount: string) => fireEvent.changeText(screen.getByLabelText('Bill amount'), amount)

async function openPage(...offers: object[]) {
  fakeServer.planReply('', { status: 1, orderId: 9, data: offers })
  resetAppState({ currentStoreData: { id: '422' } })
  render(<TessaraPayScreen {...({ route: {} } as Parameters<typeof TessaraPayScreen>[0])} />)
  await pass(500)
}
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('the card shows the discount, and the payment screen gets the amount of the button', async () => {
  await openPage({ id: 3, MOV: '200', discount_pct: '5' }, { id: 4, MOV: '1000', discount_pct: '10' })
  const cards = () => screen.queryAllByText(/% Flat Off/).map(card => String(card.props.children))
  expect(new Set(cards()).size).toBe(2)
  type('1333')
  expect(cards()).toEqual([expect.stringContaining('10%')])
  press(/^Pay Securely .*₹1199.7$/)
  await pass(500)
  expect(navigate.mock.lastCall![1]).toMatchObject({ totalAmount: 1199.7 })
  type('300')
  expect(cards()).toEqual([expect.stringContaining('5%')])
})

test('a tip is added to the total and sent with the bill, until it is cleared', async () => {
  await openPage({ id: 3, MOV: '', discount_pct: '10' })
  type('1000')
  fireEvent(screen.getByLabelText('Bill amount'), 'blur')
  press('₹30')
  screen.getByText('₹927')

  press('Other')
  const ownTip = screen.getByLabelText('Enter Tip Amount')
  for (const typed of ['55.5', '-50']) fireEvent.changeText(ownTip, typed)
  screen.getByText('₹949.95')
  press(/^Pay Securely .*₹894.45 \(\+55.5 Tip\)$/)
  await pass(500)

  press('Clear Tip Amount')
  press(/^Pay Securely .*₹900$/)
  await pass(500)
  expect(fakeServer.sent('Cart').map(({ fields }) => fields.orderAmount)).toEqual(['1055.5', '1000'])
})

test('a bill can only be paid once it is known whether the last UPI app is offered', async () => {
  const method = delay(2000).then(() => ({ val: 'asha@ybl' }))
  jest.mocked(loadLastPaymentMethod).mockReturnValueOnce(method)
  await openPage({ id: 3, MOV: '', discount_pct: '10' })
  type('1000')
  expect(screen.queryByText('Pay Securely')).toBeNull()
  await pass(2000)
  screen.getByText('PhonePe UPI')
  screen.getByText('Pay Securely')
})
