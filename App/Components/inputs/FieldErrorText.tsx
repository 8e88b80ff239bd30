import { StyleSheet } from 'react-native'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'

export function FieldErrorText({ error }: { error?: string }) {
  if (!error) return null
  return (
    <AppText accessibilityRole="alert" style={styles.error}>
      {error}
    </AppText>
  )
}

const styles = StyleSheet.create({ error: { marginTop: 5, marginBottom: 10, fontSize: 14, color: Colors.red1 } })
