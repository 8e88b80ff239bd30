import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { CloseCircleIcon } from '../buttons/CloseCircleIcon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheet, type BottomSheetHandle } from './BottomSheet'

type TitledBottomSheetProps = {
  showSheet?: boolean
  title: string
  /** Only clears the owner's flag: it comes more than once for one closing. */
  onBottomSheetClose?: () => void
  showBackPress?: boolean
  whiteHeader?: boolean
  addressCount?: number
  children?: ReactNode
}

/** A sheet with a title bar, as high as its content. Neither a drag nor a tap outside closes it. */
export function TitledBottomSheet(props: TitledBottomSheetProps) {
  const { showSheet, title, onBottomSheetClose, showBackPress, whiteHeader, addressCount, children } = props
  const { height } = useWindowDimensions()
  const sheet = useRef<BottomSheetHandle>(null)
  // A closed sheet reports again when it is asked to close, which would never end.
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
    // eslint-disable-next-line react-hooks/exhaustive-deps -- follows the flag alone
  }, [showSheet])

  return (
    <BottomSheet
      ref={sheet}
      duration={250}
      closeOnPressMask={false}
      // A phone on its side, or a small one with its keyboard open, has no room to spare for the page behind.
      containerStyles={[styles.frame, { maxHeight: height < 400 ? height : height - 120 }]}
      onClose={onClosed}
    >
      <View style={[styles.header, whiteHeader && styles.whiteHeader]}>
        <View style={styles.titles}>
          <AppText role="heading" style={styles.title}>
            {title}
          </AppText>
          {Boolean(addressCount) && <AppText style={styles.chip}>{`${addressCount} eligible addresses found`}</AppText>}
        </View>
        {showBackPress && (
          <PressableOpacity role="button" accessibilityLabel="Close" hitSlop={10} onPress={close}>
            <CloseCircleIcon width={28} height={28} />
          </PressableOpacity>
        )}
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
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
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
