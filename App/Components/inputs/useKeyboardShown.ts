import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** Whatever floats at the foot of a form gives way to the keyboard. */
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
