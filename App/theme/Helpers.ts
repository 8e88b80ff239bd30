import { StyleSheet, type ViewStyle } from 'react-native'
import { phoneOs } from '../platform/phoneOs'
import { Colors } from './Colors'

const row = { flexDirection: 'row' } as const
const column = { flexDirection: 'column' } as const
/** `cross` centers across the direction of the children, `main` along it. */
const cross = { alignItems: 'center' } as const
const main = { justifyContent: 'center' } as const
const center = { ...cross, ...main }
const fill = { flex: 1 }

const shadowOfPhone: ViewStyle =
  phoneOs() === 'ios'
    ? { shadowOffset: { width: 0, height: 1 }, shadowRadius: 3, elevation: 1 }
    : { shadowOffset: { width: 0, height: 2 }, shadowRadius: 2, elevation: 3 }

/** Layouts for the start of a style list, so that the view's own styles override them */
export const Helpers = StyleSheet.create({
  fill,
  fillCenter: { ...fill, ...center },
  fillCol: { ...fill, ...column },
  fillColCenter: { ...fill, ...column, ...center },
  fillColCross: { ...fill, ...column, ...cross },
  fillColMain: { ...fill, ...column, ...main },
  fillColReverse: { ...fill, flexDirection: 'column-reverse' },
  fillRow: { ...fill, ...row },
  fillRowCenter: { ...fill, ...row, ...center },
  fillRowCross: { ...fill, ...row, ...cross },
  fillRowMain: { ...fill, ...row, ...main },
  fillRowReverse: { ...fill, flexDirection: 'row-reverse' },

  center,
  column,
  colCenter: { ...column, ...center },
  colCross: { ...column, ...cross },
  colMain: { ...column, ...main },
  columnReverse: { flexDirection: 'column-reverse' },
  row,
  rowCenter: { ...row, ...center },
  rowCross: { ...row, ...cross },
  rowMain: { ...row, ...main },
  rowReverse: { flexDirection: 'row-reverse' },

  crossCenter: cross,
  crossEnd: { alignItems: 'flex-end' },
  crossStart: { alignItems: 'flex-start' },
  crossStretch: { alignItems: 'stretch' },
  mainCenter: main,
  mainEnd: { justifyContent: 'flex-end' },
  mainSpaceAround: { justifyContent: 'space-around' },
  mainSpaceBetween: { justifyContent: 'space-between' },
  mainStart: { justifyContent: 'flex-start' },
  selfStretch: { alignSelf: 'stretch' },

  fullSize: { width: '100%', height: '100%' },
  fullWidth: { width: '100%' },
  // For the content of scroll views
  scrollSpaceAround: { flexGrow: 1, justifyContent: 'space-around' },
  scrollSpaceBetween: { flexGrow: 1, justifyContent: 'space-between' },

  mirror: { transform: [{ scaleX: -1 }] },
  rotate90: { transform: [{ rotate: '90deg' }] },
  rotate90Inverse: { transform: [{ rotate: '-90deg' }] },

  textCenter: { textAlign: 'center' },
  textJustify: { textAlign: 'justify' },
  textLeft: { textAlign: 'left' },
  textRight: { textAlign: 'right' },

  // If very large text leaves too little width for `rowTexts`, the end of the row moves below them.
  textRow: { ...row, ...cross, flexWrap: 'wrap' },
  rowTexts: { flexGrow: 1, flexShrink: 1, flexBasis: 130, minWidth: 0 },

  // Buttons with icon and text that share a row, and single icons
  rowButton: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 46,
  },
  roundButton: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Colors.appColorFade,
  },

  backgroundReset: { backgroundColor: Colors.transparent },
  screenBackground: { backgroundColor: Colors.homeBg },
  /** Pages scroll below it. */
  pageHeader: {
    zIndex: 1,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  elevatedCard: { shadowColor: 'rgba(0, 0, 0, 0.3)', shadowOpacity: 0.5, ...shadowOfPhone },
})
