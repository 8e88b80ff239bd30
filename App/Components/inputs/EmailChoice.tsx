import { Image, ScrollView, StyleSheet } from 'react-native'
import type { DeviceAccount } from '../../platform/deviceAccounts.types'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { PressableOpacity } from '../PressableOpacity'
import { ModalDialog } from '../sheets/ModalDialog'

type EmailChoiceProps = {
  accounts: DeviceAccount[]
  chosen: string
  onChoose: (email: string) => void
  onClose: () => void
}

/** Lets the customer choose an e-mail address from the accounts of the phone. */
export const EmailChoice = ({ accounts, chosen, onChoose, onClose }: EmailChoiceProps) => (
  <ModalDialog title="Select an Email Id" onClose={onClose}>
    <ScrollView role="radiogroup" style={styles.list}>
      {accounts.map(({ name }) => {
        const isChosen = name === chosen
        return (
          <PressableOpacity
            key={name}
            role="radio"
            aria-checked={isChosen}
            style={styles.row}
            onPress={() => onChoose(name)}
          >
            <Image
              source={isChosen ? Images.radio_button_selected_ic : Images.radio_button_unselected_ic}
              tintColor={isChosen ? Colors.blue : Colors.grey2}
              style={styles.icon}
            />
            <AppText style={styles.name}>{name}</AppText>
          </PressableOpacity>
        )
      })}
    </ScrollView>
    <CtaButton type="outline" text="CANCEL" onClick={onClose} />
  </ModalDialog>
)

const styles = StyleSheet.create({
  list: { maxHeight: 320 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 46 },
  icon: { width: 22, height: 22 },
  name: { flex: 1, fontSize: 15 },
})
