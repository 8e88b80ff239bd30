import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { TableVerifyReply } from '../../records/dineIn'
import { fakeServer } from '../../services/api/fakeServer'
import { getOrderType, getTableData, saveOrderType, saveTableData } from '../../services/storage/storageHelpers'
import { OverlayHost } from '../sheets/OverlayHost'
import { ChooseDineInOptionBottomSheet } from './ChooseDineInOptionBottomSheet'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()

const calls: unknown[] = []
const seated: TableVerifyReply = { status: 1, details: [{ tableName: 'T7' }], server_name: 'Imran' }
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))

/** Types a table number, and returns a way to go back before the server replies. */
async function typeTable(source?: string) {
  resetAppState({ currentStoreData: { id: '421' } })
  await saveOrderType(1)
  await saveTableData({})
  const sheet = (
    <ChooseDineInOptionBottomSheet
      showSheet
      source={source}
      onScanQrCodePress={() => {}}
      onTableDataReceived={(...table) => calls.push(table)}
      onChooseDineInOptionBottomSheetClose={() => calls.push('closed')}
    />
  )
  const view = (isShown: boolean) => (
    <View>
      {isShown && sheet}
      <OverlayHost />
    </View>
  )
  const { rerender } = render(view(true))
  await wait(300)
  fireEvent.press(screen.getByRole('button', { name: 'Enter Table No. Manually' }))
  fireEvent.changeText(screen.getByLabelText('Enter table number'), '7')
  fireEvent.press(screen.getByRole('button', { name: 'CONTINUE' }))
  await wait(0)
  return () => rerender(view(false))
}
const order = async () => [await getOrderType(), (await getTableData())?.tableNumber]

beforeEach(() => {
  jest.useFakeTimers()
  navigate.mockClear()
  calls.length = 0
})
afterEach(() => jest.useRealTimers())

test.each([
  ['in the cart, a typed table is reported without its number', 'cart', ['closed', []], []],
  ['elsewhere, the guest is welcomed after the sheet has closed', undefined, ['closed'], ['DineInWelcomeScreen']],
])('%s', async (_, source, heard, opened) => {
  await typeTable(source)
  await fakeServer.reply('verifyTableList', seated)
  await wait(500)
  expect(calls).toEqual(heard)
  expect(navigate.mock.calls.map(([route]) => route)).toEqual(opened)
  expect(await order()).toEqual([3, '7'])
})

test('if the guest goes back while the table is being verified, it is not stored', async () => {
  const goBack = await typeTable('cart')
  goBack()
  await fakeServer.reply('verifyTableList', seated)
  await wait(500)
  expect(await order()).toEqual([1, undefined])
  expect(navigate).not.toHaveBeenCalled()
})
