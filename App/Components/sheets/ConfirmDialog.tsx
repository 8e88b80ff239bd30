import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { ConfirmButtons } from './ConfirmButtons'
import { ModalDialog } from './ModalDialog'

type ConfirmDialogProps = { title?: string; children: ReactNode; onCancel: () => void; onProceed: () => void }

export const ConfirmDialog = ({ title, children, onCancel, onProceed }: ConfirmDialogProps) => (
  <ModalDialog title={title} onClose={onCancel}>
    <AppText style={styles.text}>{children}</AppText>
    <ConfirmButtons onCancel={onCancel} onProceed={onProceed} />
  </ModalDialog>
)

const styles = StyleSheet.create({ text: { fontSize: 15, lineHeight: 24, color: Colors.grey2 } })
