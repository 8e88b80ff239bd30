import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { NavigationService } from '../../core/NavigationService'
import { useDebounce } from '../../services/timing/useDebounce'
import { PressableOpacity } from '../PressableOpacity'

/** The way back on pages without a toolbar, with an arrow of the page's own. Two quick presses leave one page. */
export function BackButton({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { debounce } = useDebounce()
  return (
    <PressableOpacity
      role="button"
      accessibilityLabel="Back"
      hitSlop={12}
      style={style}
      onPress={() => debounce(NavigationService.goBack)}
    >
      {children}
    </PressableOpacity>
  )
}
