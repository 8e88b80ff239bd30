import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { onForeground } from '../../platform/appLifecycle'
import { phoneOs } from '../../platform/phoneOs'
import { type LocatingJob, type LocatingStage, runLocating } from './locateOutletFlow'
import { LocationLoadingScreen } from './LocationLoadingScreen'

jest.mock('./locateOutletFlow', () => ({ ...jest.requireActual('./locateOutletFlow'), runLocating: jest.fn() }))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

const runs = () => jest.mocked(runLocating).mock.calls
const wanted = () => runs().map(([, run]) => run.isWanted())
const reach = (stage: LocatingStage) => act(async () => runs().at(-1)![1].onStage(stage))
const comeBack = () => act(async () => jest.mocked(onForeground).mock.calls.at(-1)![0](true))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})

async function open(params?: LocatingJob) {
  render(<LocationLoadingScreen {...({ route: { params } } as ScreenProps<'LocationLoadingScreen'>)} />)
  await act(async () => jest.advanceTimersByTime(500))
}

test.each([
  ['android', 'asking', [true]],
  ['android', 'switchingOn', [true]],
  ['android', 'inSettings', [false, true]],
  ['android', 'searching', [false, true]],
  ['ios', 'asking', [false, true]],
] as const)('on %s, returning to the app in stage "%s": runs still wanted are %j', async (phone, stage, expected) => {
  jest.mocked(phoneOs).mockReturnValue(phone)
  await open()
  await reach(stage)
  await comeBack()
  expect(wanted()).toEqual(expected)
  screen.unmount()
  expect(wanted()).not.toContain(true)
})

test('if a guest is not at the outlet, the order type is cleared and can be chosen again', async () => {
  resetAppState({ orderType: 3 })
  const showSelectOrderTypeBottomSheet = jest.fn()
  await open({ source: 'dine in', showSelectOrderTypeBottomSheet })
  await reach('elsewhere')
  expect(screen.getByText('Dine-In is not available at your location')).toBeTruthy()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'CLOSE' })))
  expect(getAppState().orderType).toBe('')
  expect(showSelectOrderTypeBottomSheet).toHaveBeenCalledTimes(1)
  expect(goBack).toHaveBeenCalledTimes(1)
})
