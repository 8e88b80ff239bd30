import { StyleSheet, View } from 'react-native'
import { LoadFailure } from './LoadFailure'

type ErrorViewProps = { show?: unknown; message?: string; onRetry?: () => void }

/** What covers a screen whose content could not be loaded. */
export function ErrorView({ show, message, onRetry }: ErrorViewProps) {
  if (!show) return null
  return (
    <View style={styles.column}>
      {/* Only a lost connection means something to a customer; other messages are for us. */}
      <LoadFailure title={message === 'Network Error' ? message : undefined} onRetry={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 100, bottom: 100, width: '100%', pointerEvents: 'box-none' },
})
