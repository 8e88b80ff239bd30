import { StyleSheet, View } from 'react-native'
import { LoadFailure } from './LoadFailure'

type ErrorViewProps = { show?: unknown; message?: string; onRetry?: () => void }

export function ErrorView({ show, message, onRetry }: ErrorViewProps) {
  if (!show) return null
  return (
    <View style={styles.column}>
      {/* Only this message is meant for customers; others are technical. */}
      <LoadFailure title={message === 'Network Error' ? message : undefined} onRetry={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 100, bottom: 100, width: '100%', pointerEvents: 'box-none' },
})
