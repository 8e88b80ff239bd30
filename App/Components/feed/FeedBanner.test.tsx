import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions, StyleSheet } from 'react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { copyText } from '../../platform/clipboard'
import { Image } from '../../platform/Image'
import { openUrl } from '../../platform/outsideLinks'
import type { FeedRow } from '../../records/feed'
import type { MenuItem } from '../../records/menu'
import { OverlayHost } from '../sheets/OverlayHost'
import { FeedBanner } from './FeedBanner'

jest.mock('../../platform/outsideLinks', () => ({ openUrl: jest.fn(), callNumber: jest.fn() }))
jest.mock('../../platform/clipboard', () => ({ copyText: jest.fn(async () => true) }))

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

async function press(row: FeedRow, item?: FeedRow) {
  render(
    <>
      <FeedBanner parentItem={row} item={item} title="Two for one" promo={row.promo} />
      <OverlayHost />
    </>,
  )
  fireEvent.press(screen.getByRole('button', { name: 'Two for one' }))
  await act(() => jest.advanceTimersByTimeAsync(0))
}

const page = { action_type: '2', action_value: 'https://brivola.example/offers', title: 'Offers' }

test('a link opens inside the app, or outside it with isExternal', async () => {
  await press(page)
  expect(navigate).toHaveBeenCalledWith('WebViewScreen', { title: 'Offers', url: page.action_value })
  await press({ ...page, isExternal: '1' })
  expect(openUrl).toHaveBeenCalledWith(page.action_value)
  expect(navigate).toHaveBeenCalledTimes(1)
})

test('a "javascript:" link opens nothing', async () => {
  await press({ ...page, action_value: 'javascript:alert(document.cookie)' })
  expect(navigate).not.toHaveBeenCalled()
})

test('a banner in a list runs its own action instead of that of its row', async () => {
  const item = { action_type: '3', action_value: 'pizza-for-one', title: 'Pizza for One' }
  resetAppState({ currentStoreData: { id: '421', feedFlow: '0' } })
  await press({ ...page, items_banners: [item] }, item)
  expect(navigate).toHaveBeenCalledWith(
    'ExploreMenuSectionsScreen',
    expect.objectContaining({ slug: 'pizza-for-one', apiDriven: true, sectionName: 'Pizza for One' }),
  )
})

test('a two-for-one section opens its wizard, or nothing if it is empty', async () => {
  const items: MenuItem[] = [{ id: '7', itemName: 'Two mediums', wizardSteps: [{}] }]
  const section = { sectionId: '12', viewType: 3, items }
  resetAppState({
    currentStoreData: { id: '421' },
    menuFeedResponse: [section, { ...section, sectionId: '13', items: [] }],
  })
  await press({ action_type: '1', action_value: '13' })
  expect(navigate).not.toHaveBeenCalled()
  await press({ action_type: '1', action_value: '12' })
  expect(navigate).toHaveBeenCalledWith('MenuToppingsWizardBogoSheetScreen', expect.anything())
})

test('the rewards page asks for a sign-in first', async () => {
  await press({ ...page, action_type: '64' })
  expect(navigate).toHaveBeenCalledWith('LoginScreen', { showHome: true })
})

test('a promo banner opens a sheet that copies its code', async () => {
  await press({ action_type: '1', promo: 'PIZZA100' })
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Copy Code' })))
  expect(copyText).toHaveBeenCalledWith('PIZZA100')
})

test('a banner keeps its proportions when the phone is rotated', () => {
  const turn = (width: number, height: number) =>
    act(() => Dimensions.set({ window: { width, height, scale: 1, fontScale: 1 } }))
  turn(430, 900)
  render(<FeedBanner parentItem={{ action_type: '1', banner: 'a.png', height: 100, width: 200 }} src="a.png" />)
  const size = () => StyleSheet.flatten(screen.UNSAFE_getByType(Image).props.style)
  expect(size()).toMatchObject({ width: 400, height: 200 })
  turn(930, 400)
  expect(size()).toMatchObject({ width: 900, height: 450 })
})
