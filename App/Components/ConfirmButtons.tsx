import { StyleSheet, View } from 'react-native'
import { CtaButton } from './CtaButton'

type ConfirmButtonsProps = { onCancel: () => void; onProceed: () => void }

export const ConfirmButtons = ({ onCancel, onProceed }: ConfirmButtonsProps) => (
  <View style={styles.buttons}>
    <View style={styles.button}>
      <CtaButton type="outline" text="CANCEL" onClick={onCancel} />
    </View>
    <View style={styles.button}>
      <CtaButton text="PROCEED" onClick={onProceed} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 6 },
  button: { flex: 1 },
})
