import { resetAppState } from '../../core/AppContext'
import { makeApiCall } from '../api/makeApiCall'
import { checkItemStatus } from './itemStatus'

jest.mock('../api/makeApiCall', () => ({ makeApiCall: jest.fn() }))

test.each([
  [{ item_status: 1 }, '421', 'orderable'],
  [{}, '421', 'orderable'],
  [{ item_status: '0' }, '421', 'outOfStock'],
  [{ item_status: -1 }, '421', 'outOfStock'],
  [{ item_status: 1 }, '422', 'unknown'],
  [null, '421', 'unknown'],
])('the answer %j, given while outlet %s is current, means "%s"', async (reply, outletId, status) => {
  resetAppState({ currentStoreData: { id: '421' } })
  jest.mocked(makeApiCall).mockImplementationOnce(async (_, __, onReply, onFailure) => {
    resetAppState({ currentStoreData: { id: outletId } })
    if (reply) onReply?.(reply as never)
    else onFailure?.(new Error('Network Error'))
  })
  expect(await checkItemStatus('12')).toBe(status)
})
