import { StatusBar, type StatusBarProps, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** Colours the area behind the phone's clock and status icons. Screens start below it. */
export function AppStatusBar({ backgroundColor, ...others }: StatusBarProps) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={{ height: top, backgroundColor }}>
      <StatusBar animated translucent backgroundColor={backgroundColor} {...others} />
    </View>
  )
}
