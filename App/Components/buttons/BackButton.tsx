import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { NavigationService } from '../../core/NavigationService'
import { useDebounce } from '../../services/timing/useDebounce'
import { PressableOpacity } from '../PressableOpacity'

/** For pages without a toolbar; `children` is the icon. */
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
