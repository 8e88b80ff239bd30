import { StatusBar, type StatusBarProps, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The strip behind the phone's clock and signs. Screens begin below it and leave no room for it themselves. */
export function AppStatusBar({ backgroundColor, ...others }: StatusBarProps) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={{ height: top, backgroundColor }}>
      <StatusBar animated translucent backgroundColor={backgroundColor} {...others} />
    </View>
  )
}
