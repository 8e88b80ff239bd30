import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { UPDATE_BV_COINS_VALUE, UPDATE_HEADER_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { sendRequest } from '../../platform/sendRequest'
import type { StoreData } from '../../records/outlet'
import { HomeHeader } from './HomeHeader'
import { HomeHeaderSection } from './HomeHeaderSection'

jest.mock('../../platform/sendRequest', () => ({ sendRequest: jest.fn() }))

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
const outlet: StoreData = { id: '421', name: 'Brivola Banyan Park', locality: 'Banyan Park', city: 'Pune' }
beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  jest.clearAllMocks()
})

test('HomeHeader renders nothing without an outlet', () => {
  resetAppState()
  render(<HomeHeader />)
  expect(screen.toJSON()).toBeNull()
})

test('each press on the outlet hides the location tooltip, but a double press opens only one outlet selector', () => {
  resetAppState({ currentStoreData: outlet, showLocTooltip: true })
  render(<HomeHeader />)
  const change = screen.getByRole('button', { name: /^Change Outlet/ })
  fireEvent.press(change)
  expect(getAppState().showLocTooltip).toBe(false)
  fireEvent.press(change)
  expect(navigate.mock.calls).toEqual([['StoreSelectorScreenNew', { source: 'home', changestore: 'Explore' }]])
})

test.each([
  ['1', '30-45 Minutes'],
  ['0', null],
])('with onlineOrdersDelivery "%s" the menu header shows the delivery time %s', (onlineOrdersDelivery, text) => {
  resetAppState({
    currentStoreData: { ...outlet, onlineOrdersDelivery, min_delivery_time: '30', max_delivery_time: 45 },
  })
  render(<HomeHeader isMenu reviewData={{ avg_rating: 4, rating_count: 12 }} />)
  expect(screen.queryByText(/Minutes/)?.props.children ?? null).toBe(text)
  screen.getByText('4.00')
})

test('tiles appear once the animation of the header has loaded, and ignore that of a previous header', async () => {
  const replies = new Map<string, () => void>()
  const animation = { status: 200, text: '{"w":400,"h":200,"layers":[]}' }
  jest
    .mocked(sendRequest)
    .mockImplementation((_method, url) => new Promise(resolve => replies.set(url, () => resolve(animation))))
  const header = {
    action_type: '6',
    banner: 'https://pictures.example/first.json',
    header_featured_data: '{"list":[{"name":"Pizza for One"},{"name":"Sides"}]}',
  }
  const arrive = (url: string) => act(async () => replies.get(url)!())
  const tile = () => screen.queryByRole('button', { name: 'Sides' })

  resetAppState({ currentStoreData: outlet, headerResponse: header })
  render(<HomeHeaderSection checkDineInOptions={() => {}} />)
  await act(async () => {})
  expect(tile()).toBeNull()
  const second = 'https://pictures.example/second.JSON'
  await act(async () => dispatchAction({ type: UPDATE_HEADER_RESPONSE, headerResponse: { ...header, banner: second } }))
  await arrive(header.banner)
  expect(tile()).toBeNull()
  await arrive(second)
  expect(tile()).not.toBeNull()
})

test('the header greets the customer by first name and rounds the coins, or hides them if there are none', () => {
  resetAppState({ currentStoreData: outlet, bvCoinsValue: '12.6', userData: { name: 'asha kulkarni' } })
  render(<HomeHeaderSection checkDineInOptions={() => {}} />)
  screen.getByText('Welcome Asha')
  screen.getByText('13')
  act(() => dispatchAction({ type: UPDATE_BV_COINS_VALUE, bvCoinsValue: '0' }))
  expect(screen.queryByText('Balance')).toBeNull()
})
