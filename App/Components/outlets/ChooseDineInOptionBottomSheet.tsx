import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { Image, type ImageSource } from '../../platform/Image'
import { blockPresses } from '../../platform/blockPresses'
import { showFailure, showToast } from '../../platform/toasts'
import { stillCurrent } from '../../services/api/replyGuards'
import { checkTableByName, NO_TABLE, storeTable } from '../../services/outlets/tableCheck'
import { useBusy } from '../../services/timing/useBusy'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText, Heading } from '../AppText'
import { CloseButton } from '../buttons/CloseButton'
import { CtaButton } from '../buttons/CtaButton'
import { AppTextInput } from '../inputs/AppTextInput'
import { PressableOpacity } from '../PressableOpacity'
import { BlockBackButton } from '../sheets/BlockBackButton'
import { BottomSheet, type BottomSheetHandle } from '../sheets/BottomSheet'
import { Loader } from '../states/Loader'

type ChooseDineInOptionProps = {
  showSheet: boolean
  /** "cart" if the cart has opened the sheet */
  source?: string
  mode?: string
  onScanQrCodePress: () => void
  onSkipTablePress?: () => void
  /** Called if a typed table was accepted. The cart gets no number. */
  onTableDataReceived?: (tableNumber?: string) => void
  onChooseDineInOptionBottomSheetClose?: () => void
}

/** Lets the guest name the table by QR code or number, or skip it. */
export function ChooseDineInOptionBottomSheet(props: ChooseDineInOptionProps) {
  const { showSheet, source, onScanQrCodePress, onSkipTablePress } = props
  const sheet = useRef<BottomSheetHandle>(null)
  // The owner must know that the sheet is closed before the next screen opens.
  const afterClosing = useRef<() => void>(undefined)
  const [isTyping, setIsTyping] = useState(false)
  const { tableNumber, setTableNumber, isBusy, submit } = useTypedTable(props, close)

  useEffect(() => {
    if (showSheet) sheet.current?.open()
    else sheet.current?.close()
  }, [showSheet])

  function close(goOn?: () => void) {
    afterClosing.current = goOn
    sheet.current?.close()
  }
  function onClosed() {
    const onClosed = afterClosing.current
    afterClosing.current = undefined
    props.onChooseDineInOptionBottomSheetClose?.()
    onClosed?.()
  }
  function startTyping() {
    // The sheet grows, and "Continue without entering table number." gets under the finger.
    blockPresses()
    setIsTyping(true)
  }
  async function skipTable() {
    onSkipTablePress?.()
    await storeTable({ tableNumber: NO_TABLE })
    close()
  }

  return (
    <BottomSheet ref={sheet} duration={250} closeOnPressMask={source === 'cart'} onClose={onClosed}>
      {source !== 'cart' && <BlockBackButton />}
      <View style={styles.content}>
        <View style={styles.header}>
          <Heading style={styles.title}>Choose Dine-In Option</Heading>
          <CloseButton onPress={() => close()} />
        </View>
        <DineInOption icon={Images.qr_code_ic_black} label="Scan QR Code" onPress={onScanQrCodePress} />
        <View style={styles.separator} />
        <DineInOption icon={Images.pen_outline} label="Enter Table No. Manually" onPress={startTyping} />
        {isTyping && (
          <AppTextInput
            accessibilityLabel="Enter table number"
            placeholder="Enter table number"
            placeholderTextColor={Colors.gray_text}
            autoFocus
            value={tableNumber}
            onChangeText={setTableNumber}
            onSubmitEditing={submit}
            style={[styles.field, !tableNumber && styles.emptyField]}
          />
        )}
        <PressableOpacity style={styles.skip} onPress={skipTable}>
          <AppText style={styles.skipText}>Continue without entering table number.</AppText>
        </PressableOpacity>
        {isTyping && <CtaButton text="CONTINUE" onClick={submit} />}
        <Loader show={isBusy} />
      </View>
    </BottomSheet>
  )
}

function useTypedTable(
  { source, onTableDataReceived }: ChooseDineInOptionProps,
  closeSheet: (goOn: () => void) => void,
) {
  const [tableNumber, setTableNumber] = useState('')
  const { isBusy, runIfIdle } = useBusy()
  const isGone = useRef(false)
  useEffect(() => () => void (isGone.current = true), [])

  const submit = () => (tableNumber ? void runIfIdle(sitDown) : showToast('Please enter table number'))

  async function sitDown() {
    const isCurrent = stillCurrent()
    const reply = await checkTableByName(tableNumber)
    // The guest may have gone back in the meantime.
    if (isGone.current || !isCurrent()) return
    // Only the number 1 means success; the text "1" is a refusal.
    if (reply?.status !== 1) return showFailure(reply?.msg)
    await storeTable({ tableNumber })
    closeSheet(() => welcome(reply.server_name))
  }
  function welcome(waiterName?: string) {
    if (source === 'cart') return onTableDataReceived?.()
    if (!waiterName) return onTableDataReceived?.(tableNumber)
    NavigationService.navigate(Screens.DineInWelcomeScreen, {
      tableNo: tableNumber,
      waiterName,
      onDineInCallback: () => onTableDataReceived?.(tableNumber),
    })
  }
  return { tableNumber, setTableNumber, isBusy, submit }
}

function DineInOption({ icon, label, onPress }: { icon: ImageSource; label: string; onPress: () => void }) {
  return (
    <PressableOpacity accessibilityLabel={label} style={styles.option} onPress={onPress}>
      <Image source={icon} style={styles.optionIcon} />
      <AppText style={styles.optionLabel}>{label}</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  content: { padding: 20, gap: 6, backgroundColor: Colors.white },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  title: { flex: 1, fontSize: 18, fontFamily: FONT_STYLE.INTER_BOLD },
  option: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 14 },
  optionIcon: { width: 26, height: 26 },
  optionLabel: { fontSize: 16, fontFamily: FONT_STYLE.INTER_MEDIUM },
  separator: { height: 1, backgroundColor: Colors.separator_color },
  field: {
    height: 50,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.appColor,
    fontSize: 16,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    color: Colors.black_text,
  },
  emptyField: { borderColor: Colors.error_red },
  skip: { alignSelf: 'center', paddingVertical: 14 },
  skipText: { fontSize: 14, color: Colors.appColor, textDecorationLine: 'underline' },
})
