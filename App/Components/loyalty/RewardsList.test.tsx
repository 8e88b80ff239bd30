import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { collectReward, revealReward } from '../../services/loyalty/rewardCollection'
import { OverlayHost } from '../sheets/OverlayHost'
import { RewardsList } from './RewardsList'

let mockIsInFront = true
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ isFocused: () => mockIsInFront }) }))
jest.mock('../../services/loyalty/rewardCollection')

const refresh = jest.fn()
beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  mockIsInFront = true
  resetAppState({ isLoggedIn: true })
})
afterEach(() => jest.useRealTimers())

/** The platform takes its time; the answer is given by the test. */
function slowly(request: jest.Mock) {
  let answer!: (outcome: object) => void
  request.mockReturnValue(new Promise(resolve => (answer = resolve)))
  return async (outcome: object) => {
    await act(async () => answer(outcome))
    act(() => void jest.advanceTimersByTime(400))
  }
}
function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }))
  act(() => void jest.advanceTimersByTime(400))
}
/** Opens the page of the only reward, lets `begin` start something there, and closes it at once. */
function openAndLeave(isScratchable: boolean, begin: () => void) {
  const type = isScratchable ? 2 : 1
  const data = [{ id: '82', title: 'A treat' }]
  render(
    <>
      <RewardsList source="all_rewards" {...{ data, type, isScratchable }} refreshRewardsCallback={refresh} />
      <OverlayHost />
    </>,
  )
  press(isScratchable ? 'Collect Now' : 'A treat')
  begin()
  fireEvent.press(screen.getByLabelText('Hide reward'))
  act(() => void jest.advanceTimersByTime(400))
  expect(refresh).not.toHaveBeenCalled()
}
const collect = () =>
  fireEvent(screen.getAllByRole('button', { name: 'Swipe to collect' }).at(-1)!, 'accessibilityAction')

test('a reward that was paid for is shown, also when its page was closed meanwhile', async () => {
  const answer = slowly(collectReward as jest.Mock)
  openAndLeave(false, collect)
  await answer({ given: { _id: '4105', promo_code: 'TREAT4105' } })
  screen.getByText('TREAT4105')
  press('Close')
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('elsewhere nobody is disturbed by it, and the lists are right on the way back', async () => {
  const answer = slowly(collectReward as jest.Mock)
  openAndLeave(false, collect)
  mockIsInFront = false
  await answer({ given: { _id: '4105', promo_code: 'TREAT4105' } })
  expect(screen.queryByText('TREAT4105')).toBeNull()
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('a reward that was revealed behind a closed page stands among the open ones', async () => {
  const answer = slowly(revealReward as jest.Mock)
  openAndLeave(true, () => press('Tap to Collect'))
  await answer({ given: { promo_code: 'DOOR4104' } })
  expect(refresh).toHaveBeenCalledTimes(1)
})
