import { render, screen } from '@testing-library/react-native'
import { areaFeed, areas } from '../../../sandbox/data/areas'
import { resetAppState } from '../../core/AppContext'
import { fakeServer } from '../../services/api/fakeServer'
import { dispatchArea, UPDATE_CURRENT_AREA } from '../../services/storage/areaStore'
import { FeedScreen } from './FeedScreen'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

test('FeedScreen shows each type of row, and hides rows without content together with their titles', async () => {
  const empty = { viewType: '1', asset_type: '1', title: 'No articles' }
  const hidden = {
    ...areaFeed.find(row => row.title === 'Places')!,
    id: '99',
    asset_value: '1',
    title: 'Other merchants',
  }
  fakeServer.planReply('', { feed: [empty, hidden, ...areaFeed] })
  resetAppState({})
  dispatchArea({ type: UPDATE_CURRENT_AREA, currentAreaData: areas[0] })
  render(<FeedScreen />)
  for (const title of ['Deals', 'Soon', 'Places', 'Food', 'Written by guests', 'An evening by the oven'])
    expect(await screen.findByText(title)).toBeVisible()
  expect(screen.queryByText('No articles')).toBeNull()
  expect(screen.queryByText('Other merchants')).toBeNull()
})

test('an empty reply counts as a failure', async () => {
  fakeServer.planReply('', '')
  resetAppState({})
  dispatchArea({ type: UPDATE_CURRENT_AREA, currentAreaData: areas[0] })
  render(<FeedScreen />)
  expect(await screen.findByText('Try Again')).toBeVisible()
})
