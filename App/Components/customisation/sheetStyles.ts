import { StyleSheet } from 'react-native'
import { Colors } from '../../theme/Colors'

/** The scrolling bodies of the choice sheets. */
export const sheetStyles = StyleSheet.create({
  toppingContainer: {
    paddingBottom: 10,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  wizardToppingContainer: { paddingVertical: 10, backgroundColor: Colors.white },
})

/** Leaves room for what stands above and below the body. */
export const maxSheetHeight = (windowHeight: number) => ({ maxHeight: windowHeight - 260 })
