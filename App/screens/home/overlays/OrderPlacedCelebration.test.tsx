import { render } from '@testing-library/react-native'
import { UPDATE_CURRENT_PAYMENT_DATA } from '../../../core/AppActionTypes'
import { dispatchAction } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { fakeServer } from '../../../services/api/fakeServer'
import { OrderPlacedCelebration } from './OrderPlacedCelebration'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))

test.each([
  ['1', 'is celebrated', 0],
  ['4', 'opens at once if the outlet has rejected it since', 1],
])('an order with status %s %s', async (deliveryStatus, _result, openings) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReset()
  dispatchAction({ type: UPDATE_CURRENT_PAYMENT_DATA, currentPaymentData: { orderId: '7' } })
  render(<OrderPlacedCelebration showPacks={() => {}} />)
  await fakeServer.reply('client/cart', { status: 1, rows: { orderDetails: [{ orderId: '7', deliveryStatus }] } })
  expect(navigate).toHaveBeenCalledTimes(openings)
})
