/*
 * Tests the sheets together with the host that draws them: opening, closing by flag, mask, back
 * button or unmounting, and what their owners are told. Fake timers let a test look at a sheet in
 * the middle of its animation. `rerender` plays the owner that changes a prop; where a test
 * doesn't call it after a press, the owner's flag simply stays as it was.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps, ReactNode } from 'react'
import { Text, View } from 'react-native'
import * as backButton from '../../platform/backButton'
import { BottomSheet, type BottomSheetHandle } from './BottomSheet'
import { BottomSheetWrapper } from './BottomSheetWrapper'
import { OverlayHost } from './OverlayHost'
import { ResultBottomSheet } from './ResultBottomSheet'
import { TitledBottomSheet } from './TitledBottomSheet'

// Native animations end at once in tests, browser animations take their time.
jest.mock('../../platform/phoneOs', () => ({ phoneOs: () => 'android', isBrowser: true }))

const { pressBack } = backButton as unknown as { pressBack(): boolean }
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())
/**
 * The default of 400 ms is longer than the sheets' animation, so a plain `wait()` means "until it
 * has ended".
 */
const wait = (time = 400) => act(() => jest.advanceTimersByTime(time))
const back = () => act(() => void pressBack())

/**
 * Keeps the host at the same place in the tree, even with null as the sheet, so `rerender` changes
 * the sheet and never remounts the host.
 */
const withHost = (sheet: ReactNode) => (
  <View>
    {sheet}
    <OverlayHost />
  </View>
)
/**
 * A sheet that ignores presses outside may have no mask to press. The helper then does nothing,
 * and the test sees that the sheet stays open.
 */
function tapOutside() {
  const mask = screen.queryByLabelText('Hide sheet')
  if (mask) fireEvent.press(mask)
}
/**
 * Looks for the content, so a sheet that is still animating out counts as open.
 */
const isOpen = () => screen.queryByText('Toppings') !== null

type WrapperProps = ComponentProps<typeof BottomSheetWrapper>
const Toppings = (props: WrapperProps) => (
  <BottomSheetWrapper {...props}>
    <Text>Toppings</Text>
  </BottomSheetWrapper>
)

test('a sheet follows `showSheet`, and calls onClose when the closing animation has ended', () => {
  const onClose = jest.fn()
  render(withHost(<Toppings showSheet onClose={onClose} />))
  wait()
  expect(isOpen()).toBe(true)
  screen.rerender(withHost(<Toppings showSheet={false} onClose={onClose} />))
  // In the middle of the closing animation: the content is still there and the owner hasn't been
  // told.
  wait(150)
  expect([isOpen(), onClose.mock.calls.length]).toEqual([true, 0])
  wait()
  expect([isOpen(), onClose.mock.calls.length]).toEqual([false, 1])
})

test('onClose doesn’t run for a sheet that was never open', () => {
  const onClose = jest.fn()
  render(withHost(<Toppings onClose={onClose} />))
  wait()
  expect(onClose).not.toHaveBeenCalled()
  screen.rerender(withHost(<Toppings showSheet onClose={onClose} />))
  wait()
  expect([isOpen(), onClose.mock.calls.length]).toEqual([true, 0])
})

test('a sheet disappears with the screen that renders it', () => {
  const onClose = jest.fn()
  render(withHost(<Toppings showSheet onClose={onClose} />))
  wait()
  screen.rerender(withHost(null))
  // Checked without a `wait()`: unmounting removes the sheet at once, with no closing animation.
  // The unhandled "back" below shows that its handler has gone too.
  expect(isOpen()).toBe(false)
  expect(pressBack()).toBe(false)
})

test('a press outside closes a sheet only with closeOnPressMask, the back button always', () => {
  render(withHost(<Toppings showSheet />))
  tapOutside()
  wait()
  expect(isOpen()).toBe(true)
  back()
  wait()
  expect(isOpen()).toBe(false)

  // The back button closed the first sheet while its `showSheet` stayed true, so the same instance
  // would see no change. The new key mounts a fresh one, which opens.
  screen.rerender(withHost(<Toppings key="second" showSheet closeOnPressMask />))
  tapOutside()
  wait()
  expect(isOpen()).toBe(false)
})

test('BottomSheet closes with a press outside by default, but not with closeOnPressMask={undefined}', () => {
  const sheet = { current: null as BottomSheetHandle | null }
  const open = () => act(() => sheet.current?.open())
  const content = <Text>Toppings</Text>
  render(withHost(<BottomSheet ref={sheet}>{content}</BottomSheet>))
  open()
  tapOutside()
  wait()
  expect(isOpen()).toBe(false)

  // An explicit undefined isn't the same as a missing prop here: it turns closing by a press
  // outside off, while leaving the prop out turns it on.
  screen.rerender(
    withHost(
      <BottomSheet ref={sheet} closeOnPressMask={undefined}>
        {content}
      </BottomSheet>,
    ),
  )
  open()
  tapOutside()
  wait()
  expect(isOpen()).toBe(true)
})

test('the back button closes the newest of two sheets', () => {
  render(
    withHost(
      <>
        <Toppings showSheet />
        <BottomSheetWrapper showSheet>
          <Text>Sizes</Text>
        </BottomSheetWrapper>
      </>,
    ),
  )
  // "Sizes" opened last, so it takes the press and "Toppings" stays.
  back()
  wait()
  expect([isOpen(), screen.queryByText('Sizes')]).toEqual([true, null])
})

test('an open sheet re-renders with its owner', () => {
  const sheet = (count: number) =>
    withHost(
      <BottomSheetWrapper showSheet>
        <Text>{`${count} in cart`}</Text>
      </BottomSheetWrapper>,
    )
  render(sheet(1))
  // The flag doesn't change between the two renders, so the new text must reach the host without
  // the sheet being opened again.
  screen.rerender(sheet(2))
  expect(screen.getByText('2 in cart')).toBeTruthy()
})

// The string '1' isn't a success: the status is compared with the number by `===`.
test.each([
  [1, 'Done'],
  [0, 'Dismiss'],
  ['1', 'Dismiss'],
])('a result with status %j has the button "%s"', (status, label) => {
  const onClose = jest.fn()
  render(withHost(<ResultBottomSheet showSheet data={{ status, msg: 'Answer' }} onClose={onClose} />))
  fireEvent.press(screen.getByText(label))
  // Exactly one call, because `showSheet` stays true here: the press tells the owner but doesn't
  // close the sheet.
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('the button "Select Other Table" runs onButtonPress, then onClose', () => {
  const calls: string[] = []
  const note = (call: string) => () => void calls.push(call)
  const refusal = { status: 0, msg: 'Table 7 is taken' }
  render(
    withHost(<ResultBottomSheet showSheet data={refusal} onClose={note('close')} onButtonPress={note('tables')} />),
  )
  fireEvent.press(screen.getByText('Select Other Table'))
  expect(calls).toEqual(['tables', 'close'])
})

test('a result stays readable while its sheet closes', () => {
  // Flag and data go in the same render, as with an owner that keeps just the result and derives
  // the flag from it.
  const result = (data: { msg: string } | null) => withHost(<ResultBottomSheet showSheet={Boolean(data)} data={data} />)
  render(result({ msg: 'Table 7 is taken' }))
  wait()
  screen.rerender(result(null))
  // 100 of the 250 ms of the closing animation, so the text must come from the copy that the sheet
  // has kept.
  wait(100)
  expect(screen.getByText('Table 7 is taken')).toBeTruthy()
  wait()
  expect(screen.queryByText('Table 7 is taken')).toBeNull()
})

test('a titled sheet reports its closing at once but not endlessly, and ignores a press outside', () => {
  const onClose = jest.fn()
  const sheet = (showSheet: boolean) =>
    withHost(
      <TitledBottomSheet showSheet={showSheet} title="Filters" showBackPress onBottomSheetClose={onClose}>
        <Text>Toppings</Text>
      </TitledBottomSheet>,
    )
  render(sheet(false))
  // Mounting with a false flag already reports a closing, although nothing was open.
  expect(onClose).toHaveBeenCalledTimes(1)
  screen.rerender(sheet(true))
  wait()
  fireEvent.press(screen.getByLabelText('Close'))
  // The button reports at once, before the animation has ended.
  expect(onClose).toHaveBeenCalledTimes(2)
  screen.rerender(sheet(false))
  // Long enough for a loop of closings to show itself. Expected are the two calls so far, one for
  // the flag and one when the animation ends, so 4; the limit of 6 leaves some room.
  wait(5000)
  expect(isOpen()).toBe(false)
  expect(onClose.mock.calls.length).toBeLessThan(6)

  screen.rerender(sheet(true))
  wait()
  tapOutside()
  wait()
  expect(isOpen()).toBe(true)
  back()
  wait()
  expect(isOpen()).toBe(false)
})
