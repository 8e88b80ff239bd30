import { Animated, StyleSheet, View } from 'react-native'
import { Colors } from '../../../theme/Colors'

type ProgressBarProps = { count: number; current: number; progress: Animated.Value }

/** Shows a bar for each page of a story: full, filling up or empty. */
export const ProgressBar = ({ count, current, progress }: ProgressBarProps) => (
  <View role="progressbar" aria-label={`Page ${current + 1} of ${count}`} style={styles.row}>
    {Array.from({ length: count }, (_, page) => (
      <View key={page} style={styles.bar}>
        {page <= current && (
          <Animated.View style={[styles.filled, page === current && { transform: [{ scaleX: progress }] }]} />
        )}
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', gap: 4, paddingHorizontal: 10 },
  bar: { flex: 1, height: 3, borderRadius: 20, overflow: 'hidden', backgroundColor: '#87888ACC' },
  filled: { height: 3, backgroundColor: Colors.white, transformOrigin: 'left' },
})
