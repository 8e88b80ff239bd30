import { type HostInstance, Keyboard, TextInput, UIManager } from 'react-native'
import { showFieldAboveKeyboard } from './showFieldAboveKeyboard'

test.each([
  ['scrolls to a field below its visible part', 500, [[1, 'scrollTo', [0, 255, true]]]],
  ['stays in place if the field is visible', 300, []],
])('when the keyboard opens on an iPhone, the page %s', (_action, fieldBottom, commands) => {
  const boxTo = (bottom: number) => ({ getBoundingClientRect: () => ({ bottom }) })
  const page = { tagName: 'RN:ScrollView', _nativeTag: 1, scrollTop: 140, ...boxTo(400) }
  const field = { parentElement: { tagName: 'RN:View', parentElement: page }, ...boxTo(fieldBottom) }
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as unknown as HostInstance)
  const dispatch = jest.spyOn(UIManager, 'dispatchViewManagerCommand').mockReset()
  const listen = jest.spyOn(Keyboard, 'addListener').mockReset()
  showFieldAboveKeyboard()
  const [event, openKeyboard] = listen.mock.calls[0]!
  openKeyboard({} as never)
  expect(event).toBe('keyboardDidShow')
  expect(dispatch.mock.calls).toEqual(commands)
})
