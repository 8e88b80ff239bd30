import { StyleSheet } from 'react-native'
import { Colors } from '../../theme/Colors'
import { AnnouncedText } from '../AnnouncedText'

export function FieldErrorText({ error }: { error?: string }) {
  return error ? <AnnouncedText style={styles.error}>{error}</AnnouncedText> : null
}

const styles = StyleSheet.create({ error: { marginTop: 5, marginBottom: 10, fontSize: 14, color: Colors.red1 } })
