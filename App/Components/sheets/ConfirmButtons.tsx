import { StyleSheet, View } from 'react-native'
import { CtaButton } from '../buttons/CtaButton'

type ConfirmButtonsProps = { onCancel: () => void; onProceed: () => void; text?: string }

export const ConfirmButtons = ({ onCancel, onProceed, text = 'PROCEED' }: ConfirmButtonsProps) => (
  <View style={styles.buttons}>
    <View style={styles.button}>
      <CtaButton type="outline" text="CANCEL" onClick={onCancel} />
    </View>
    <View style={styles.button}>
      <CtaButton text={text} onClick={onProceed} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 6 },
  button: { flex: 1 },
})
