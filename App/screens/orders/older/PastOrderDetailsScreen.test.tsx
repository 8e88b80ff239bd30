import { render, screen } from '@testing-library/react-native'
import { getAppState } from '../../../core/AppContext'
import type { ScreenProps } from '../../../core/routes'
import { fakeServer } from '../../../services/api/fakeServer'
import { replaceLines } from '../../../services/cart/cartLines'
import { fetchOrder } from '../../../services/orders/orderView'
import { saveUserData } from '../../../services/storage/storageHelpers'
import { PastOrderDetailsScreen } from './PastOrderDetailsScreen'

jest.mock('../../../services/orders/orderView', () => ({ fetchOrder: jest.fn() }))
jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))

const order = {
  orderId: 9,
  orderType: '2',
  deliveryStatus: '3',
  businessName: 'Brivola Banyan Park',
  subTotal: '450',
  totalAmt: '473',
  invoicedAt: '2026-12-16 14:12:00',
}
const open = (params: ScreenProps<'PastOrderDetailsScreen'>['route']['params']) =>
  render(<PastOrderDetailsScreen {...({ route: { params } } as ScreenProps<'PastOrderDetailsScreen'>)} />)

test('a placed order shows its lines, steps and bill, and leaves the cart unchanged', async () => {
  replaceLines([{ itemId: '2201', itemName: 'Lava Cake' }] as never)
  jest.mocked(fetchOrder).mockResolvedValue({
    status: 1,
    rows: { orderDetails: [order], orderItemDetails: [{ itemName: 'Margherita', qty: 1, subTotal: '450' }] },
  } as never)
  open({ orderId: 9, isReadOnly: true })
  await screen.findByText('Margherita')
  for (const text of ['Order #9', 'Picked Up', 'Brivola Banyan Park', 'Rate Order']) screen.getByText(text)
  expect(getAppState().addedMenuItems).toHaveLength(1)
})

test('a page that failed to load offers "Try Again"', async () => {
  jest.mocked(fetchOrder).mockResolvedValue(undefined)
  open({ orderId: 9, isReadOnly: true })
  expect(await screen.findByText('Try Again')).toBeTruthy()
})

test('without a placed order, the cart is sent to the server, and its errors are shown', async () => {
  await saveUserData({ token: 'secret' })
  replaceLines([{ itemId: '2201', itemName: 'Lava Cake' }] as never)
  fakeServer.planReply('client/cart', {
    status: 1,
    rows: {
      orderDetails: [{ orderId: 10, subTotal: '109' }],
      orderItemDetails: [
        { itemName: 'Lava Cake', sp: '109', qty: 1, validation_status: 0, validation_msg: 'Sold out' },
      ],
    },
  })
  open({})
  await screen.findByText('*Sold out')
  expect(fakeServer.sent('client/cart')[0].fields).toMatchObject({
    action: 'add',
    cart: expect.stringContaining('2201'),
  })
  expect(getAppState().addedMenuItems).toMatchObject([{ isItemAddedToCart: true }])
})
