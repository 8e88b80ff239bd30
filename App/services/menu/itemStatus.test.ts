import { resetAppState } from '../../core/AppContext'
import { fakeServer, LOST } from '../api/fakeServer'
import { checkItemStatus } from './itemStatus'

jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))

test.each([
  [{ item_status: 1 }, '421', 'orderable'],
  [{}, '421', 'orderable'],
  [{ item_status: '0' }, '421', 'outOfStock'],
  [{ item_status: -1 }, '421', 'outOfStock'],
  [{ item_status: 1 }, '422', 'outdated'],
  [LOST, '421', 'lost'],
])(
  'checkItemStatus for the reply %p, received while outlet %s is current, returns "%s"',
  async (reply, outletId, status) => {
    resetAppState({ currentStoreData: { id: '421' }, menuFeedResponse: [] })
    const check = checkItemStatus('12')
    const request = await fakeServer.receive('checkItemStatus')
    resetAppState({ currentStoreData: { id: outletId } })
    await request.reply(reply)
    expect(await check).toBe(status)
  },
)

test('checkItemStatus returns "lost" while the menu can’t be loaded, and tries to load it each time', async () => {
  resetAppState({ currentStoreData: { id: '421', businessFeedVer: 'v2' } })
  fakeServer.planReply('checkItemStatus', { item_status: 1 })
  fakeServer.planReply('feed_421', LOST, { rows: { menu: [{ sectionId: '1' }] } })
  expect([await checkItemStatus('12'), await checkItemStatus('12')]).toEqual(['lost', 'orderable'])
})
