import { act, render, screen } from '@testing-library/react-native'
import { Fragment, type ReactElement } from 'react'
import { View } from 'react-native'
import { resetAppState } from '../App/core/AppContext'
import type { Routes, ScreenProps } from '../App/core/routes'
import { sendRequest } from '../App/platform/sendRequest'
import { WalletScreen } from '../App/screens/loyalty/WalletScreen'
import { MerchantDetailScreen } from '../App/screens/older/MerchantDetailScreen'
import { MyOrderDetailScreen } from '../App/screens/older/MyOrderDetailScreen'
import { PastOrderDetailsScreen } from '../App/screens/orders/older/PastOrderDetailsScreen'
import { PastOrdersScreen } from '../App/screens/orders/PastOrdersScreen'
import { TrackOrder } from '../App/screens/orders/TrackOrder'
import { saveUserData } from '../App/services/storage/storageHelpers'
import { openSandbox } from './testSandbox'

jest.mock('../App/platform/sendRequest')
jest.mock('../App/platform/MapView', () => ({ MapView: () => null }))
jest.mock('../App/services/analytics/analyticsEvents')
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: () => {},
  useIsFocused: () => true,
  useNavigation: () => ({}),
}))
const sandbox = openSandbox()

const asha = { contactMappingId: '50001', token: 'sandbox-token-0001' }
const item = (itemId: string, ...subItems: object[]) => ({ itemId, parentItemId: '0', qty: '1', subItems })
const pizza = item('1502', item('15022', item('11201')))

async function placeOrder(): Promise<string> {
  const fields = { ...asha, businessId: '421', action: 'add', orderType: '1', cart: JSON.stringify({ items: [pizza] }) }
  const { rows } = await sandbox.post('client/cart', fields)
  const { orderId } = rows.orderDetails[0]
  await sandbox.get(`pay/process?${new URLSearchParams({ ...asha, orderId, pg: 'cod', payment_category: '' })}`)
  await sandbox.control('clock', { minutes: 4 })
  return orderId
}

const NONSENSE = /undefined|NaN|\[object/

const propsFor = <Name extends keyof Routes>(params: Routes[Name]) =>
  ({ route: { params }, navigation: { isFocused: () => true } }) as unknown as ScreenProps<Name>

test.each<[string, string | RegExp, (orderId: string) => ReactElement]>([
  ['TrackOrder', /Qty/, orderId => <TrackOrder {...propsFor<'TrackOrder'>({ orderId })} />],
  [
    'PastOrderDetailsScreen',
    /x 1/,
    orderId => <PastOrderDetailsScreen {...propsFor<'PastOrderDetailsScreen'>({ orderId, isReadOnly: true })} />,
  ],
  ['PastOrdersScreen', '#609814', () => <PastOrdersScreen />],
  ['WalletScreen', 'Slice', () => <WalletScreen {...propsFor<'WalletScreen'>({ showBackPress: true })} />],
  [
    'MerchantDetailScreen',
    'Selling Price',
    () => <MerchantDetailScreen {...propsFor<'MerchantDetailScreen'>({ slug: 'brivola' })} />,
  ],
  [
    'MyOrderDetailScreen',
    'Item Price',
    () => <MyOrderDetailScreen {...propsFor<'MyOrderDetailScreen'>({ orderId: '3101' })} />,
  ],
])('%s shows no "undefined" if the server leaves out a field', async (_, textWhenLoaded, screenFor) => {
  const userData = await sandbox.control('record', { customer: '9876543210' })
  await saveUserData(userData)
  resetAppState({ isLoggedIn: true, userData, currentStoreData: await sandbox.control('record', { outlet: '421' }) })
  const element = screenFor(await placeOrder())

  const replies = new Map<string, string>()
  let missingField: string | undefined
  jest.mocked(sendRequest).mockImplementation(async (method, url, ...rest) => {
    const { pathname } = new URL(url)
    if (!replies.has(pathname)) replies.set(pathname, (await sandbox.send(method, url, ...rest)).text)
    const reply = JSON.parse(replies.get(pathname)!, (name, value) => (name === missingField ? undefined : value))
    return { status: 200, text: JSON.stringify(reply) }
  })
  const page = () => (
    <View>
      <Fragment key={missingField}>{element}</Fragment>
    </View>
  )
  render(page())
  await screen.findAllByText(textWhenLoaded)

  const fields = new Set([...replies.values()].flatMap(text => text.match(/(?<=")\w+(?=":)/g) ?? []))
  const faults: string[] = []
  for (missingField of fields) {
    screen.rerender(page())
    for (let turn = 0; turn < 4; turn++) await act(() => new Promise(setImmediate))
    const found = [...screen.queryAllByText(NONSENSE), ...screen.queryAllByLabelText(NONSENSE)]
    if (found.length) faults.push(missingField)
  }
  expect(faults).toEqual([])
})
