import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, type TextInput, useWindowDimensions, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Icon } from '../../../Components/Icon'
import { BoxedField } from '../../../Components/inputs/BoxedField'
import { useKeyboardShown } from '../../../Components/inputs/useKeyboardShown'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../../Components/sheets/TitledBottomSheet'
import { getAppState } from '../../../core/AppContext'
import { readContacts } from '../../../platform/contacts'
import type { Contact } from '../../../platform/contacts.types'
import { isBrowser } from '../../../platform/phoneOs'
import { showToast } from '../../../platform/toasts'
import { isOn } from '../../../records/readers'
import { isAndroid15AndAbove, mobileDigits } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { CartContext, orderOf, useCart, useCartState } from '../cartState'
import { cartStyles } from '../cartStyles'
import { DeliveryAddressRow } from '../orderType/DeliveryAddressRow'
import { ContactPickerSheet } from './ContactPickerSheet'
import { checkGift, type GiftDetails, type GiftForm, MESSAGE_LENGTH, mobileOf, contactName } from './giftDetails'

type SendGiftBottomSheetProps = { onSubmit: (details: GiftDetails) => void; onClose: () => void }

/** Asks for the recipient, the sender and a message. */
export function SendGiftBottomSheet({ onSubmit, onClose }: SendGiftBottomSheetProps) {
  const cart = useCart()
  const order = useCartState(orderOf)
  const isBusy = useCartState(state => state.isBusy)
  const { height } = useWindowDimensions()
  const isGift = isOn(order.gift_order)
  const [form, setForm] = useState<GiftForm>(
    () =>
      cart.giftDraft ?? {
        mobileNumberForGift: mobileDigits(order.gift_to_number),
        userNameForGift: order.gift_to ?? '',
        userNameFromGift: order.gift_from || (getAppState().userData?.name ?? ''),
        giftComments: order.gift_message ?? '',
      },
  )
  const [contacts, setContacts] = useState<Contact[]>()
  const recipient = useRef<TextInput>(null)
  const sender = useRef<TextInput>(null)
  const message = useRef<TextInput>(null)
  const isKeyboardShown = useKeyboardShown()
  // On newer Android phones the keyboard covers fixed views: the buttons then follow the form.
  const [hasFixedButtons] = useState(() => !isAndroid15AndAbove())

  const change = (changes: Partial<typeof form>) => {
    cart.giftDraft = { ...form, ...changes }
    setForm(cart.giftDraft)
  }
  function submit(giftStatus: '0' | '1') {
    const problem = checkGift(form)
    if (problem) showToast(problem)
    else onSubmit({ ...form, giftStatus })
  }
  async function openContacts() {
    try {
      const found = await readContacts()
      if (found === 'denied') showToast('Contact permission is required to select a contact.')
      else if (found !== 'missing') setContacts(found)
    } catch {
      showToast('Error opening contacts, please enter manually')
    }
  }
  const isResting = isGift && !cart.giftDraft
  const buttons = (
    <CtaButton
      isV2Button
      text={isGift ? 'Change Details' : 'Save Details'}
      type={isResting || checkGift(form) ? 'disable' : undefined}
      showProgress={isBusy}
      onClick={() => isResting || submit('1')}
      secondaryCtaText={isGift ? 'Remove' : undefined}
      secondaryCtaOnClick={() => submit('0')}
    />
  )
  return (
    <TitledBottomSheet showSheet showBackPress title="Want to send this as a gift?" onBottomSheetClose={onClose}>
      <ScrollView
        style={{ maxHeight: (height * 2) / 3 - 60 }}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        {/* Sheets render outside the screen, so they need their own context. */}
        <CartContext value={cart}>
          <DeliveryAddressRow isCompact />
        </CartContext>
        <Heading style={cartStyles.title}>Fill Details</Heading>
        <BoxedField
          label="Recipient's Mobile No."
          placeholder="Enter mobile number"
          keyboardType="number-pad"
          value={form.mobileNumberForGift}
          onChangeText={text => change({ mobileNumberForGift: mobileDigits(text) })}
          returnKeyType="next"
          blurOnSubmit={false}
          onSubmitEditing={() => recipient.current?.focus()}
        >
          {!isBrowser && (
            <PressableOpacity accessibilityLabel="Choose from contacts" hitSlop={10} onPress={openContacts}>
              <Icon name="user" size={20} color={Colors.appColor} />
            </PressableOpacity>
          )}
        </BoxedField>
        <BoxedField
          ref={recipient}
          label="To (Recipient's Name)"
          placeholder="Enter recipient's name"
          value={form.userNameForGift}
          onChangeText={userNameForGift => change({ userNameForGift })}
          returnKeyType="next"
          blurOnSubmit={false}
          onSubmitEditing={() => sender.current?.focus()}
        />
        <BoxedField
          ref={sender}
          label="From (Sender's Name)"
          placeholder="Enter sender's name"
          value={form.userNameFromGift}
          onChangeText={userNameFromGift => change({ userNameFromGift })}
          returnKeyType="next"
          blurOnSubmit={false}
          onSubmitEditing={() => message.current?.focus()}
        />
        <BoxedField
          ref={message}
          multiline
          label="Message (Optional)"
          placeholder="Add a message"
          maxLength={MESSAGE_LENGTH}
          value={form.giftComments}
          onChangeText={giftComments => change({ giftComments })}
        />
        <AppText style={styles.counter}>{`${form.giftComments.length}/${MESSAGE_LENGTH}`}</AppText>
        {!hasFixedButtons && <View style={styles.lastButtons}>{buttons}</View>}
      </ScrollView>
      {hasFixedButtons && !isKeyboardShown && buttons}
      {contacts && (
        <ContactPickerSheet
          contacts={contacts}
          onChoose={contact =>
            change({
              mobileNumberForGift: mobileOf(contact),
              userNameForGift: contactName(contact) || form.userNameForGift,
            })
          }
          onClose={() => setContacts(undefined)}
        />
      )}
    </TitledBottomSheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 14, padding: 18 },
  lastButtons: { marginHorizontal: -18, marginBottom: -18 },
  counter: { marginTop: -8, fontSize: 12, textAlign: 'right', color: Colors.grey2 },
})
