import { act, render } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { blockPresses, forgetPress, rememberPress } from './blockPresses'
import { PressBlocker } from './PressBlocker'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('on phones, only the place of the last press is covered, but everything if it is unknown', () => {
  const { toJSON } = render(<PressBlocker />)
  const cover = () => StyleSheet.flatten((toJSON() as { props: { style?: object } } | null)?.props.style)
  rememberPress({ pageX: 200, pageY: 700 })
  act(blockPresses)
  expect(cover()).toMatchObject({ left: 140, top: 640, width: 120, height: 120 })
  // The next press opens something else before the time is over.
  rememberPress({ pageX: 300, pageY: 100 })
  act(blockPresses)
  expect(cover()).toMatchObject({ left: 240, top: 40 })
  forgetPress()
  act(blockPresses)
  expect(cover()).toMatchObject({ left: 0, top: 0, right: 0, bottom: 0 })
  act(() => jest.advanceTimersByTime(400))
  expect(cover()).toBeUndefined()
})
