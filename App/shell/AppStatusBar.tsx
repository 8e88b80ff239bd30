import { StatusBar, type StatusBarProps, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { phoneOs } from '../platform/phoneOs'

/**
 * Colours the area behind the phone's clock and status icons. Screens start below it. On iPhones only the navigator can
 * set the colour of the clock.
 */
export function AppStatusBar({ backgroundColor, ...others }: StatusBarProps) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={{ height: top, backgroundColor }}>
      {phoneOs() === 'android' && <StatusBar animated translucent backgroundColor={backgroundColor} {...others} />}
    </View>
  )
}
