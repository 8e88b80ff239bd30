import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'

/** Styles that several cards of the cart use */
export const cartStyles = StyleSheet.create({
  card: { borderRadius: 16, padding: 14, backgroundColor: Colors.white },
  row: { ...Helpers.textRow, gap: 10 },
  texts: { ...Helpers.rowTexts, gap: 2 },
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  sectionTitle: { marginBottom: 8, marginLeft: 4, fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  label: { fontSize: 13, color: Colors.grey2 },
  value: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  link: {
    fontSize: 14,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.appColor,
    textDecorationLine: 'underline',
  },
  icon: { width: 24, height: 24 },
})
