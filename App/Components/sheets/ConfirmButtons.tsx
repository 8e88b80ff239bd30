import { StyleSheet, View } from 'react-native'
import { CtaButton } from '../buttons/CtaButton'
import { useHasLargeText } from '../useHasLargeText'

type ConfirmButtonsProps = { onCancel: () => void; onProceed: () => void; text?: string }

export function ConfirmButtons({ onCancel, onProceed, text = 'PROCEED' }: ConfirmButtonsProps) {
  const button = [styles.button, useHasLargeText() && styles.ownLine]
  return (
    <View style={styles.buttons}>
      <View style={button}>
        <CtaButton type="outline" text="CANCEL" onClick={onCancel} />
      </View>
      <View style={button}>
        <CtaButton text={text} onClick={onProceed} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, marginTop: 6 },
  button: { flex: 1 },
  ownLine: { flexBasis: '100%' },
})
