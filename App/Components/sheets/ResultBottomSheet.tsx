/*
 * Shows an outcome in a bottom sheet: an image, up to two texts and one wide button, all chosen
 * from `data` and from whether `onButtonPress` is given. The owner controls the sheet through
 * `showSheet`, which an effect turns into `open` and `close` calls on the sheet's handle. Presses
 * don't close the sheet directly: they tell the owner, who must then reset the flag.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import type { ServerReply } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheet, type BottomSheetHandle } from './BottomSheet'

/** Usually the server's reply. Only the number 1 means success. */
export type ResultSheetData = Pick<ServerReply, 'status' | 'msg' | 'desc'>

type ResultBottomSheetProps = {
  showSheet?: boolean
  data: ResultSheetData | null | undefined
  /**
   * Can run more than once for one closing: at the press of a button, and again when `BottomSheet`
   * reports that it has closed. It should therefore be harmless to repeat.
   */
  onClose?: () => void
  /** Set it for a refused table: the button then reads "Select Other Table". */
  onButtonPress?: () => void
  isOverflowVisible?: boolean
}

export function ResultBottomSheet(props: ResultBottomSheetProps) {
  const { showSheet, data, onClose, onButtonPress } = props
  const sheet = useRef<BottomSheetHandle>(null)
  useEffect(() => (showSheet ? sheet.current?.open() : sheet.current?.close()), [showSheet])

  // Owners drop the data when the button is pressed, but the sheet must show it until it has closed.
  const latestData = useRef(data)
  // Null data leaves the previous result in place. Before the first result, the `{}` below makes
  // the three fields undefined, which gives the warning image and no texts.
  if (data) latestData.current = data
  const { status, msg, desc } = latestData.current ?? {}
  // Used above both the message and the button. With a description, the three gaps are 10 each;
  // without one, the two that remain are 20.
  const gap = { marginTop: desc ? 10 : 20 }
  const isSuccess = status === 1

  function press() {
    // The order matters to owners: `onButtonPress` runs while the result is still theirs, before
    // `onClose` lets them drop it.
    onButtonPress?.()
    onClose?.()
  }
  return (
    <BottomSheet
      ref={sheet}
      duration={250}
      closeOnPressMask
      isOverflowVisible={props.isOverflowVisible}
      onClose={() => onClose?.()}
    >
      <View style={styles.content}>
        <Image source={isSuccess ? Images.success_ic : Images.warning_ic} contentFit="contain" style={styles.image} />
        {Boolean(msg) && <AppText style={[styles.message, gap]}>{msg}</AppText>}
        {Boolean(desc) && <AppText style={styles.description}>{desc}</AppText>}
        <PressableOpacity style={[styles.button, gap, isSuccess && styles.success]} onPress={press}>
          <AppText style={styles.label}>{buttonLabel(isSuccess, onButtonPress)}</AppText>
        </PressableOpacity>
        <PressableOpacity accessibilityLabel="Close" style={styles.close} hitSlop={10} onPress={() => onClose?.()}>
          <Icon name="close" size={20} color={Colors.text_color} />
        </PressableOpacity>
      </View>
    </BottomSheet>
  )
}

/**
 * The handler wins over the status: even a result with status 1 gets "Select Other Table" if
 * `onButtonPress` is set.
 */
function buttonLabel(isSuccess: boolean, onButtonPress?: () => void) {
  if (onButtonPress) return 'Select Other Table'
  return isSuccess ? 'Done' : 'Dismiss'
}

const styles = StyleSheet.create({
  content: {
    padding: 20,
    alignItems: 'center',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  image: { width: 70, height: 70 },
  message: { fontSize: 18, fontFamily: FONT_STYLE.INTER_MEDIUM, textAlign: 'center', color: Colors.grey2 },
  description: { marginTop: 10, fontSize: 15, textAlign: 'center', color: Colors.grey2 },
  button: { width: '100%', padding: 13, borderRadius: 10, alignItems: 'center', backgroundColor: 'darkorange' },
  success: { backgroundColor: Colors.green_new },
  label: { fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM, color: Colors.white },
  close: { position: 'absolute', top: 5, right: 5, padding: 10 },
})
