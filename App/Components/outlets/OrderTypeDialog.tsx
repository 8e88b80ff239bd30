import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { ConfirmDialog } from '../sheets/ConfirmDialog'

type OrderTypeDialogProps = {
  label: string
  /** "select" for the first order type, "switch to" for another one */
  verb?: string
  onCancel: () => void
  onProceed: () => void
}

/** Asks for confirmation, since the cart depends on the order type. */
export const OrderTypeDialog = ({ label, verb = 'select', onCancel, onProceed }: OrderTypeDialogProps) => (
  <ConfirmDialog title="Order Type" onCancel={onCancel} onProceed={onProceed}>
    Are you sure you want to {verb} <AppText style={styles.label}>{label}</AppText> Order Type?
  </ConfirmDialog>
)

const styles = StyleSheet.create({
  label: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 18, color: Colors.black },
})
