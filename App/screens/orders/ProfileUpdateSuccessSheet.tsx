import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { BottomSheet, type BottomSheetHandle } from '../../Components/sheets/BottomSheet'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type ProfileUpdateSuccessSheetProps = {
  showSheet?: boolean
  updateUserProfileMessage?: string
  /** Can be called more than once for one closing, so it must only reset the owner's flag. */
  onProfileSuccessBottomSheetClose?: () => void
}

/** Shows a message below a success icon. A press outside doesn't close it. */
export function ProfileUpdateSuccessSheet(props: ProfileUpdateSuccessSheetProps) {
  const { showSheet, updateUserProfileMessage, onProfileSuccessBottomSheetClose } = props
  const sheet = useRef<BottomSheetHandle>(null)
  useEffect(() => (showSheet ? sheet.current?.open() : sheet.current?.close()), [showSheet])
  return (
    <BottomSheet
      ref={sheet}
      closeOnPressMask={false}
      containerStyles={styles.frame}
      onClose={onProfileSuccessBottomSheetClose}
    >
      <View style={styles.handle} />
      <Image source={Images.success_icon} style={styles.image} />
      <AppText style={styles.message}>{updateUserProfileMessage}</AppText>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    padding: 20,
    paddingTop: 10,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: Colors.white,
  },
  handle: { width: 40, height: 4, borderRadius: 2, marginBottom: 20, backgroundColor: Colors.black },
  image: { width: 120, height: 120 },
  message: { marginTop: 20, marginBottom: 15, fontSize: 18, textAlign: 'center', color: Colors.text_color },
})
