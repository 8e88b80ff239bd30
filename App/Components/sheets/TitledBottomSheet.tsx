import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { CloseButton } from '../buttons/CloseButton'
import { BottomSheet, type BottomSheetHandle } from './BottomSheet'

type TitledBottomSheetProps = {
  showSheet?: boolean
  title: string
  titleSize?: number
  /** May run more than once for one closing: only reset the flag here. */
  onBottomSheetClose?: () => void
  showBackPress?: boolean
  whiteHeader?: boolean
  addressCount?: number
  children?: ReactNode
}

/** Has a title bar and the height of its content. Swipes and presses outside don't close it. */
export function TitledBottomSheet(props: TitledBottomSheetProps) {
  const { showSheet, title, titleSize, onBottomSheetClose, showBackPress, whiteHeader, addressCount, children } = props
  const { height } = useWindowDimensions()
  const sheet = useRef<BottomSheetHandle>(null)
  // Closing a closed sheet would call `onClose` again, in an endless loop.
  const isOpen = useRef(false)

  function close() {
    if (isOpen.current) sheet.current?.close()
    onClosed()
  }
  function onClosed() {
    isOpen.current = false
    onBottomSheetClose?.()
  }
  useEffect(() => {
    if (!showSheet) return close()
    isOpen.current = true
    sheet.current?.open()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only when the flag changes
  }, [showSheet])

  return (
    <BottomSheet
      ref={sheet}
      duration={250}
      closeOnPressMask={false}
      // In landscape, or above a keyboard, a small phone needs its full height for the sheet.
      containerStyles={[styles.frame, { maxHeight: height < 400 ? height : height - 120 }]}
      onClose={onClosed}
    >
      <View style={[styles.header, whiteHeader && styles.whiteHeader]}>
        <View style={styles.titles}>
          <Heading style={[styles.title, { fontSize: titleSize ?? 16 }]}>{title}</Heading>
          {Boolean(addressCount) && <AppText style={styles.chip}>{`${addressCount} eligible addresses found`}</AppText>}
        </View>
        {showBackPress && <CloseButton onPress={close} />}
      </View>
      <View style={styles.content}>{children}</View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  frame: { backgroundColor: Colors.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
    backgroundColor: Colors.light_gray,
  },
  whiteHeader: { backgroundColor: Colors.white },
  titles: { flex: 1 },
  title: { fontFamily: FONT_STYLE.INTER_BOLD },
  chip: {
    marginTop: 5,
    borderWidth: 1,
    borderRadius: 6,
    fontSize: 14,
    textAlign: 'center',
    color: Colors.appColor,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.cashback_bg,
  },
  content: { flexShrink: 1 },
})
