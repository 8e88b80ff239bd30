import { render, screen } from '@testing-library/react-native'
import type { ScreenProps } from '../../core/routes'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { AllRewardsScreen } from './AllRewardsScreen'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

test.each([
  ['no reply', LOST, 'Try Again'],
  ['no list in the reply', { status: 1 }, 'No Rewards Found'],
  ['a refusal with a reason', { status: 0, msg: 'Nothing here yet.' }, 'Nothing here yet.'],
])('after %s, %j: the list of rewards says "%s"', async (_, reply, text) => {
  fakeServer.planReply('getWalletDetails', reply)
  render(<AllRewardsScreen {...({ route: { params: { type: '1' } } } as ScreenProps<'AllRewardsScreen'>)} />)
  expect(await screen.findByText(text)).toBeVisible()
})
