import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { onBackPress } from '../platform/backButton'

/** Like `onBackPress`, but only while the screen is focused: a pressed notification can open a page above it. */
export function useBackPress(handler: () => boolean) {
  const navigation = useContext(NavigationContext)
  const latest = useRef(handler)
  latest.current = handler
  useEffect(() => onBackPress(() => navigation?.isFocused() !== false && latest.current()), [navigation])
}
