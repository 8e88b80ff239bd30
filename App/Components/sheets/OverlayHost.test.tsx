/*
 * Checks an order of effects: `Portal` dismisses the keyboard in a layout effect, while its
 * content mounts later, when `OverlayHost` draws the new layer.
 */
import { render } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { OverlayHost, Portal } from './OverlayHost'

test('a sheet closes the keyboard of the page below before its own fields appear', () => {
  const steps: string[] = []
  // `Portal` dismisses only a visible keyboard, so without this the first step would be missing.
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true)
  jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => void steps.push('keyboard closes'))
  function Field() {
    useEffect(() => void steps.push('field appears'), [])
    return null
  }
  render(
    <>
      <Portal>
        <Field />
      </Portal>
      <OverlayHost />
    </>,
  )
  expect(steps).toEqual(['keyboard closes', 'field appears'])
})
