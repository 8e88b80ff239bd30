import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../../core/AppContext'
import { fakeServer, LOST } from '../../../services/api/fakeServer'
import { useServerSearch } from './useServerSearch'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))

test.each([
  [
    { status: 1, items: [] },
    { isNothingFound: true, hasFailed: false },
  ],
  [
    { status: 1, items: [{ items: [{ id: '1' }] }] },
    { isNothingFound: false, hasFailed: false },
  ],
  [LOST, { isNothingFound: false, hasFailed: true }],
])('after the reply %j the search shows %j', async (reply, shown) => {
  resetAppState({ menuFeedResponse: [] })
  fakeServer.planReply('', reply)
  const { result } = renderHook(() => useServerSearch('kulfi'))
  await act(async () => {})
  expect(result.current).toMatchObject({ ...shown, isLoading: false })
})
