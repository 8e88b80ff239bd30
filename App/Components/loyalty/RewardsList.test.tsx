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

/** Delays the result until the test calls the returned function. */
function delayResult(request: jest.Mock) {
  let resolveResult!: (outcome: object) => void
  request.mockReturnValue(new Promise(resolve => (resolveResult = resolve)))
  return async (outcome: object) => {
    await act(async () => resolveResult(outcome))
    act(() => void jest.advanceTimersByTime(400))
  }
}
function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }))
  act(() => void jest.advanceTimersByTime(400))
}
/** Opens the page of the only reward, calls `begin` there, and closes the page at once. */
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

test('a collected reward is shown even if its page was closed before the reply', async () => {
  const finish = delayResult(collectReward as jest.Mock)
  openAndLeave(false, collect)
  await finish({ given: { _id: '4105', promo_code: 'TREAT4105' } })
  screen.getByText('TREAT4105')
  press('Close')
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('on another screen, a collected reward isn’t shown, but the lists are reloaded', async () => {
  const finish = delayResult(collectReward as jest.Mock)
  openAndLeave(false, collect)
  mockIsInFront = false
  await finish({ given: { _id: '4105', promo_code: 'TREAT4105' } })
  expect(screen.queryByText('TREAT4105')).toBeNull()
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('the lists are reloaded after a reward was revealed whose page is closed', async () => {
  const finish = delayResult(revealReward as jest.Mock)
  openAndLeave(true, () => press('Tap to Collect'))
  await finish({ given: { promo_code: 'DOOR4104' } })
  expect(refresh).toHaveBeenCalledTimes(1)
})
