import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** Tells a sheet where the view is that it explains. Undefined until the view has been measured. */
export function useAnchorBox(anchor: RefObject<View | null>) {
  // The window begins at the top of the screen, but sheets begin below the phone's status bar.
  const { top: statusBarHeight } = useSafeAreaInsets()
  const [box, setBox] = useState<{ top: number; bottom: number }>()
  useEffect(() => {
    anchor.current?.measureInWindow((_x, y, _width, height) => {
      const top = y - statusBarHeight
      setBox({ top, bottom: top + height })
    })
  }, [anchor, statusBarHeight])
  return box
}
