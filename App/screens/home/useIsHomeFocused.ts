import { useNavigation } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'

/** For the tabs of the home screen: is it the screen on top, whichever tab it shows? */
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
