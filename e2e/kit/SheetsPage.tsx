/*
 * Offers a button for each kind of sheet, dialog, toast and loader, and counts how often a sheet
 * was closed. Most sheets stay mounted and are shown while the open state holds their name; the
 * plain one is opened through a ref, and the banner one is mounted only while it is open. All
 * sheets report back to the same close(), which clears the name and raises the count. Dialogs and
 * toasts are plain calls that leave this state alone.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, TextInput, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { AppUpdateSheet } from '../../App/Components/older/AppUpdateSheet'
import { PressableOpacity } from '../../App/Components/PressableOpacity'
import { BottomSheet, type BottomSheetHandle } from '../../App/Components/sheets/BottomSheet'
import { BottomSheetWrapper } from '../../App/Components/sheets/BottomSheetWrapper'
import { ResultBottomSheet } from '../../App/Components/sheets/ResultBottomSheet'
import { TitledBottomSheet } from '../../App/Components/sheets/TitledBottomSheet'
import { UPDATE_SHOW_LOADER } from '../../App/core/AppActionTypes'
import { dispatchAction } from '../../App/core/AppContext'
import { showDialog } from '../../App/platform/dialogs'
import { showCustomInfoToast, showCustomWarningToast, showToast } from '../../App/platform/toasts'
import { Colors } from '../../App/theme/Colors'

/**
 * Status 0 stands for a refusal and 1 for a success in the results shown here. This one also has a
 * desc, which the refusal about the table leaves out.
 */
const refusal = { status: 0, msg: 'This promo code has expired', desc: 'Have a look at the other offers of today.' }
/**
 * With 12 of padding above and below, 40 lines take at least 960 before any text height, more than
 * the page's minimum of 892, so the long sheet has to scroll.
 */
const lines = Array.from({ length: 40 }, (_, index) => `Line ${index + 1}`)

/** Has a button for each sheet, dialog and toast, and counts their closings. */
export function SheetsPage() {
  // The name of the sheet on show, or an empty string for none. Holding one name rather than a
  // flag per sheet means that two of them cannot be asked for at once. The type is a plain string,
  // so a name misspelt in a button opens nothing and gives no type error.
  const [open, setOpen] = useState('')
  const [closings, setClosings] = useState(0)
  // Kept in the page and not in the sheet, so the typed text is still there when the item sheet is
  // opened again.
  const [name, setName] = useState('')
  const plain = useRef<BottomSheetHandle>(null)
  // Counts from the previous value instead of the closings variable, so two calls before the next
  // render still add two.
  const close = () => {
    setOpen('')
    setClosings(count => count + 1)
  }
  // Shows the app's loader through the app state and takes it away after a second and a half, with
  // no action by the user.
  function load() {
    dispatchAction({ type: UPDATE_SHOW_LOADER, showLoader: true })
    setTimeout(() => dispatchAction({ type: UPDATE_SHOW_LOADER, showLoader: false }), 1500)
  }
  // The text is the label and also the React key, so no two may be equal. The ref is read when the
  // button is pressed, not when the list is built, because it is still null during the first
  // render.
  const buttons: [string, () => void][] = [
    ['Success', () => setOpen('success')],
    ['Refusal', () => setOpen('refusal')],
    ['Other table', () => setOpen('table')],
    ['Plain sheet', () => plain.current?.open()],
    ['Sheet above the tab bar', () => setOpen('banner')],
    ['Item sheet', () => setOpen('item')],
    ['Titled sheet', () => setOpen('titled')],
    ['Long titled sheet', () => setOpen('long')],
    ['Update', () => setOpen('update')],
    ['Dialog', () => showExampleDialog(true)],
    ['Firm dialog', () => showExampleDialog(false)],
    ['Toast', () => showToast('Sorry, this item is Out of Stock')],
    [
      'Long toast',
      () => showToast('The outlet is closed at this hour. Please choose a later slot or another outlet nearby.'),
    ],
    ['Info toast', () => showCustomInfoToast('We could not find this address')],
    ['Warning toast', () => showCustomWarningToast('Only two slots are left today')],
    ['Loader', load],
  ]
  // BannerSheet is rendered conditionally because it opens on mounting: clearing the name unmounts
  // it, and the next press mounts a fresh one. The update sheet gets 12.4 of 31 million bytes,
  // which is 40 percent.
  return (
    <View style={styles.page}>
      {open === 'banner' && <BannerSheet onClose={close} />}
      {buttons.map(([text, press]) => (
        <PressableOpacity key={text} role="button" style={styles.button} onPress={press}>
          <AppText>{text}</AppText>
        </PressableOpacity>
      ))}
      <AppText>{`Closed ${closings} times`}</AppText>

      <ResultBottomSheet showSheet={open === 'success'} data={{ status: 1, msg: 'Address saved' }} onClose={close} />
      <ResultBottomSheet showSheet={open === 'refusal'} data={refusal} onClose={close} />
      <ResultBottomSheet
        showSheet={open === 'table'}
        data={{ status: 0, msg: 'Table 7 is taken' }}
        onButtonPress={() => showToast('Choosing another table')}
        onClose={close}
      />
      <BottomSheet ref={plain} closeOnSwipeDown onClose={close}>
        <View style={[styles.content, styles.tall]}>
          <AppText>Drag me down, or tap outside</AppText>
        </View>
      </BottomSheet>
      <BottomSheetWrapper showSheet={open === 'item'} isItemWidget onClose={close}>
        <View style={styles.content}>
          <AppText>Choose your crust</AppText>
          <TextInput aria-label="Your name" value={name} onChangeText={setName} style={styles.input} />
        </View>
      </BottomSheetWrapper>
      <TitledBottomSheet
        showSheet={open === 'titled'}
        title="Outlet Details"
        whiteHeader
        showBackPress
        onBottomSheetClose={close}
      >
        <View style={styles.content}>
          <AppText>Open until 11 pm</AppText>
        </View>
      </TitledBottomSheet>
      <TitledBottomSheet
        showSheet={open === 'long'}
        title="Terms and Conditions"
        showBackPress
        onBottomSheetClose={close}
      >
        <ScrollView>
          {lines.map(line => (
            <AppText key={line} style={styles.line}>
              {line}
            </AppText>
          ))}
        </ScrollView>
      </TitledBottomSheet>
      <AppUpdateSheet
        showSheet={open === 'update'}
        receivedBytes={12_400_000}
        totalBytes={31_000_000}
        onClose={close}
      />
    </View>
  )
}

/** Opens by itself and leaves space free at the bottom. */
function BannerSheet({ onClose }: { onClose: () => void }) {
  const sheet = useRef<BottomSheetHandle>(null)
  // React sets the ref before it runs effects, so the sheet can be opened here but not during the
  // render. The empty list keeps later renders from opening it again. The arrow hands the result
  // of open() to React as a cleanup, so open() must return nothing.
  useEffect(() => sheet.current?.open(), [])
  return (
    <BottomSheet ref={sheet} bottomMargin={70} duration={250} onClose={onClose}>
      <View style={styles.content}>
        <AppText>Two for one, today only</AppText>
      </View>
    </BottomSheet>
  )
}

/**
 * Only 'Yes' has an action; 'No' brings no handler. The two buttons on the page differ just in
 * cancelable, true for the plain dialog and false for the firm one.
 */
const showExampleDialog = (cancelable: boolean) =>
  showDialog(
    'Hold on!',
    'Are you sure you want to go back?',
    [{ text: 'No' }, { text: 'Yes', onPress: () => showToast('Going back') }],
    cancelable,
  )

const styles = StyleSheet.create({
  page: { minHeight: 892, padding: 15, gap: 8 },
  button: { padding: 11, borderRadius: 8, alignItems: 'center', backgroundColor: Colors.lightGrey },
  content: { padding: 20, backgroundColor: Colors.white },
  tall: { height: 500 },
  input: { marginTop: 10, padding: 10, borderWidth: 1, borderRadius: 8, borderColor: Colors.separator_color },
  line: { padding: 12 },
})
