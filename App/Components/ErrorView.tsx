import { StyleSheet, View } from 'react-native'
import { Image } from '../platform/Image'
import { Colors } from '../theme/Colors'
import { Images } from '../theme/Images'
import { AppText } from './AppText'
import { PressableOpacity } from './PressableOpacity'

type ErrorViewProps = { show?: unknown; message?: string; onRetry?: () => void }

/** What a screen shows when its content could not be loaded. */
export function ErrorView({ show, message, onRetry }: ErrorViewProps) {
  if (!show) return null
  return (
    <View style={styles.column}>
      <Image source={Images.network_error_ic} contentFit="contain" style={styles.picture} />
      {/* Only a lost connection means something to a customer; other messages are for us. */}
      <AppText style={styles.message}>{message === 'Network Error' ? message : 'Something went wrong!'}</AppText>
      <PressableOpacity role="button" style={styles.button} onPress={() => onRetry?.()}>
        <AppText style={styles.retry}>RETRY</AppText>
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: 100,
    bottom: 100,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: 130, height: 130, marginVertical: 20 },
  message: { padding: 10, fontSize: 18, color: Colors.text_color },
  button: {
    marginTop: 10,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 5,
    backgroundColor: Colors.appColor,
  },
  retry: { color: Colors.white },
})
