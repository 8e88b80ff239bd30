import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Colors } from '../../theme/Colors'

/** Lists cards or apps that are down or slow. */
export function DowntimeNotice({ title, names, isDown }: { title: string; names: string[]; isDown?: boolean }) {
  if (!names.length) return null
  const color = isDown ? Colors.error_red : Colors.orange
  return (
    <View style={[styles.box, { borderColor: color }]}>
      <AppText style={styles.text}>{title}</AppText>
      <AppText style={[styles.text, { color }]}>{names.join(', ')}</AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: 4, padding: 10, borderWidth: 1, borderRadius: 10 },
  text: { fontSize: 13, lineHeight: 18 },
})
