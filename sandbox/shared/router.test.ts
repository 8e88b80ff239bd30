import { createRouter } from './router'

const handle = () => ({})
const find = createRouter(
  [
    'client/getFeedPersonalData/:parent/:outlet/:customer/:phone',
    'client/getNearestStore/:parent/:latitude/:longitude/3/1/30/:phone/:place',
    'client/getReservationList/:kind',
    'client/getReservationList/upcoming',
    'feed/feed_:outlet.json',
    'feed/explore/:area',
  ].map(path => ({ method: 'GET' as const, path, handle })),
)

test.each([
  ['client/getFeedPersonalData/5/421', { parent: '5', outlet: '421' }],
  [
    'client/getFeedPersonalData/5/421/50001/9876543210/',
    { parent: '5', outlet: '421', customer: '50001', phone: '9876543210' },
  ],
  ['client//getFeedPersonalData/5//421', { parent: '5', outlet: '421' }],
  [
    'client/getNearestStore/5/0/0/3/1/30/0/New%20Town%2FEast',
    { parent: '5', latitude: '0', longitude: '0', phone: '0', place: 'New Town/East' },
  ],
  ['client/getNearestStore/5/0/0', undefined],
  ['client/getReservationList/100%', { kind: '100%' }],
  ['feed/feed_421.json', { outlet: '421' }],
  ['feed/explore/7', { area: '7' }],
  ['feed/feed_421.txt', undefined],
  ['client/getFeedPersonalData/5/421/1/2/3', undefined],
])('%s matches with the right parameters', (path, params) => {
  expect(find('GET', path)?.params).toEqual(params)
})

test('a route with a fixed name is preferred to one with a parameter', () => {
  expect(find('GET', 'client/getReservationList/upcoming')?.route.path).toBe('client/getReservationList/upcoming')
  expect(find('POST', 'client/getReservationList/upcoming')).toBeUndefined()
})
