import { act, renderHook } from '@testing-library/react-native'
import { reportReturn } from '../timing/customerReturn'
import { usePaginatedList } from './usePaginatedList'

type Order = { id: number; status: string }

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Opens a list of orders, of which the server sends ten a page, and scrolls to the end of the third page. */
async function openOrders(count: number) {
  const server = Array.from({ length: count }, (_, index): Order => ({ id: count - index, status: 'new' }))
  const readPage = jest.fn(async (page: number) => server.slice(10 * page, 10 * page + 10))
  const { result } = renderHook(() => usePaginatedList(readPage, 10))
  const loadMore = () => act(async () => void result.current.loadMore())
  await act(async () => {})
  await loadMore()
  await loadMore()
  readPage.mockClear()
  return {
    list: result,
    readPage,
    loadMore,
    placeOrders: (added: number) => {
      for (let id = server.length + 1; added > 0; id++, added--) server.unshift({ id, status: 'new' })
    },
    server,
    ids: () => result.current.rows.map(({ id }) => id),
  }
}
const returnAfterHalfAnHour = () =>
  act(async () => {
    jest.setSystemTime(Date.now() + 30 * 60_000)
    reportReturn()
  })

test.each([
  ['nothing', 0],
  ['two orders', 2],
  ['more orders than fit on a page', 11],
])('after half an hour with %s new, all pages that are shown are loaded again', async (_, added) => {
  const { ids, list, loadMore, placeOrders, readPage, server } = await openOrders(45)
  placeOrders(added)
  server[25] = { ...server[25]!, status: 'delivered' }
  await returnAfterHalfAnHour()
  expect(readPage.mock.calls).toEqual([[0], [1], [2]])
  expect(list.current.rows).toEqual(server.slice(0, 30))
  while (ids().length < server.length) await loadMore()
  expect(ids()).toEqual(server.map(({ id }) => id))
})

test('orders that come in while the customer scrolls are neither doubled nor do others go missing', async () => {
  const { ids, loadMore, placeOrders, server } = await openOrders(45)
  placeOrders(3)
  await loadMore()
  await loadMore()
  expect(ids()).toEqual(server.slice(3).map(({ id }) => id))
})
