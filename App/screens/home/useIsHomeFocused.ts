import { useNavigation } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'

/** Returns true unless another screen covers the home screen, whichever tab it shows. Works only inside the tabs. */
export function useIsHomeFocused(): boolean {
  const home = useNavigation().getParent()
  return useSyncExternalStore(
    listener => {
      const stops = [home?.addListener('focus', listener), home?.addListener('blur', listener)]
      return () => stops.forEach(stop => stop?.())
    },
    () => home?.isFocused() ?? true,
  )
}
