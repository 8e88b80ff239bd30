import { useEffect, useRef, useState } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { Icon } from '../../Components/Icon'
import { BoxedField } from '../../Components/inputs/BoxedField'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { Spinner } from '../../Components/states/Spinner'
import { Colors } from '../../theme/Colors'
import type { InstalledUpiApp } from './paymentOptions'
import { DowntimeNotice } from './DowntimeNotice'

type AddUpiSheetProps = {
  apps: InstalledUpiApp[]
  isChecking: boolean
  error: string
  onEdit: () => void
  onSubmit: (upiId: string) => void
  onClose: () => void
}

export function AddUpiSheet({ apps, isChecking, error, onEdit, onSubmit, onClose }: AddUpiSheetProps) {
  const [text, setText] = useState('')
  const field = useRef<TextInput>(null)
  useEffect(() => {
    if (error) field.current?.focus()
  }, [error])
  const appNames = (isDown: boolean) =>
    apps.filter(({ severity }) => severity && (severity === 'high') === isDown).map(({ name }) => name)
  const submit = () => !isChecking && !error && onSubmit(text)
  return (
    <TitledBottomSheet showSheet showBackPress title="Add new UPI" onBottomSheetClose={onClose}>
      <View style={styles.content}>
        <DowntimeNotice isDown title="Following UPI apps are facing downtime right now:" names={appNames(true)} />
        <DowntimeNotice
          title="Following UPI apps are facing low transaction success rates right now:"
          names={appNames(false)}
        />
        <BoxedField
          ref={field}
          placeholder="Enter Your UPI ID"
          isInvalid={Boolean(error)}
          autoCapitalize="none"
          keyboardType="email-address"
          editable={!isChecking}
          value={text}
          onChangeText={typed => {
            setText(typed)
            onEdit()
          }}
          onSubmitEditing={submit}
        >
          {isChecking && <Spinner size={20} width={2} color={Colors.appColor} />}
        </BoxedField>
        <View style={styles.row}>
          <Icon name={error ? 'warning-circle' : 'shield'} size={16} color={error ? Colors.error_red : Colors.grey2} />
          <AppText style={[styles.note, error && styles.error]}>
            {error || 'This UPI Will Be Saved for Faster Payments'}
          </AppText>
        </View>
      </View>
      <CtaButton isV2Button text="Verify and Pay" type={error ? 'disable' : undefined} onClick={submit} />
    </TitledBottomSheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  note: { flex: 1, fontSize: 13, color: Colors.grey2 },
  error: { color: Colors.error_red },
})
