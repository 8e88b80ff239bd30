import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** Use it to hide what floats at the bottom of a form while the customer types. */
export function useKeyboardShown(): boolean {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    const events = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ]
    return () => events.forEach(event => event.remove())
  }, [])
  return isShown
}
