import { type ReactNode, useEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet'

type BottomSheetWrapperProps = {
  showSheet?: boolean
  /** May run more than once for one closing: only reset the flag here. */
  onClose?: () => void
  height?: number
  isOverflowVisible?: boolean
  closeOnPressMask?: boolean
  /** Shows a round close button above the content. */
  isItemWidget?: boolean
  customStyles?: BottomSheetProps['customStyles']
  containerStyles?: StyleProp<ViewStyle>
  children?: ReactNode
}

export function BottomSheetWrapper(props: BottomSheetWrapperProps) {
  const { showSheet, onClose, isItemWidget } = props
  const sheet = useRef<BottomSheetHandle>(null)
  useEffect(() => (showSheet ? sheet.current?.open() : sheet.current?.close()), [showSheet])
  return (
    <BottomSheet
      ref={sheet}
      duration={250}
      height={props.height}
      isOverflowVisible={props.isOverflowVisible}
      closeOnPressMask={props.closeOnPressMask}
      customStyles={isItemWidget ? props.customStyles : undefined}
      containerStyles={isItemWidget ? props.containerStyles : undefined}
      onClose={onClose}
    >
      {isItemWidget && (
        <PressableOpacity
          accessibilityLabel="Close"
          style={[Helpers.elevatedCard, styles.close]}
          onPress={() => onClose?.()}
        >
          <Icon name="close" size={30} color={Colors.black} />
        </PressableOpacity>
      )}
      {props.children}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  close: {
    width: 40,
    height: 40,
    borderRadius: 20,
    // Room for the shadow, which the sheet would clip
    marginTop: 5,
    marginBottom: 30,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.light_gray,
    elevation: 5,
  },
})
