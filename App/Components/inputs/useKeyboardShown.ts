import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

/** Browsers don't report keyboards. Only on a phone held sideways does a keyboard make the page lower than this. */
const MIN_PAGE_HEIGHT = 220

/** Use it to hide what floats at the bottom of a form while the customer types. */
export function useKeyboardShown(): boolean {
  const { height } = useWindowDimensions()
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    const events = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ]
    return () => events.forEach(event => event.remove())
  }, [])
  return isShown || height < MIN_PAGE_HEIGHT
}
