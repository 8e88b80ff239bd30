import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { FlatList } from 'react-native'
import { resetAppState } from '../../../core/AppContext'
import type { FeedRow } from '../../../records/feed'
import { ExploreFeed } from './ExploreFeed'

jest.mock('./FeedRowView', () => ({ FeedRowView: () => null }))

const facts = { favouriteItems: [], showsNewUserBanner: false, showsLostBanner: false, isViewAllExpanded: false }
const personal = { runningOrders: [], reservations: [], reservationTitleRow: null, stories: [], canReorder: false }
const nothing = () => {}
const feed = (rows: FeedRow[]) => (
  <ExploreFeed
    {...facts}
    {...personal}
    rows={rows}
    orderType={1}
    isOrderTypeSheetWanted={false}
    expandViewAll={nothing}
    checkDineInOptions={nothing}
    onRefresh={nothing}
  />
)
const scrollTo = (y: number) =>
  act(() => void fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent: { contentOffset: { y } } }))
const headers = () => screen.getAllByText('Change Outlet').length
const leadsToTop = () => screen.queryByLabelText('Back to the top') !== null

test('after scrolling, a sliding header and a "Back to the top" button appear, and they disappear with the list', () => {
  jest.useFakeTimers()
  resetAppState({ currentStoreData: { id: '421', locality: 'Banyan Park', city: 'Pune' } })
  render(feed([{ id: 1, action_type: '1' }]))
  expect([headers(), leadsToTop()]).toEqual([1, false])
  scrollTo(121)
  expect([headers(), leadsToTop()]).toEqual([2, false])
  scrollTo(501)
  expect([headers(), leadsToTop()]).toEqual([2, true])
  screen.rerender(feed([]))
  act(() => jest.advanceTimersByTime(400))
  expect([headers(), leadsToTop()]).toEqual([1, false])
  jest.useRealTimers()
})
