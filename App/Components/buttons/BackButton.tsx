import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { NavigationService } from '../../core/NavigationService'
import { useDebounce } from '../../services/timing/useDebounce'
import { PressableOpacity } from '../PressableOpacity'

type BackButtonProps = { style?: StyleProp<ViewStyle>; children: ReactNode; onPress?: () => void }

/** For pages without a toolbar; `children` is the icon. */
export function BackButton({ style, children, onPress = NavigationService.goBack }: BackButtonProps) {
  const { debounce } = useDebounce()
  return (
    <PressableOpacity accessibilityLabel="Back" hitSlop={12} style={style} onPress={() => debounce(onPress)}>
      {children}
    </PressableOpacity>
  )
}
