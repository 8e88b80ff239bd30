import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { phoneOs } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'

export const ToolbarStyles = StyleSheet.create({
  toolbar_container: {
    width: '100%',
    height: 50,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingBottom: 5,
    paddingHorizontal: 20,
  },
  explore_menu_toolbar_container: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 10,
    paddingHorizontal: 10,
    backgroundColor: Colors.transparent,
  },
  city_div: { borderWidth: 1, borderColor: Colors.border, borderRadius: 5, padding: 10, marginLeft: 20 },
  zeroElevation: { elevation: 0 },
  centerAlign: { alignItems: 'center', justifyContent: 'center' },

  // Used by the menu search, which has a header of its own.
  toolbar_container_search: {
    width: '100%',
    height: 60,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingBottom: 15,
    paddingHorizontal: 10,
    backgroundColor: Colors.appColor,
    elevation: 5,
  },
  toolbarAndHeight: { height: 60 },
  searchBg: {
    maxHeight: 40,
    padding: 0,
    borderBottomWidth: 1,
    borderColor: Colors.white,
    color: Colors.white,
    fontFamily: FONT_STYLE.INTER_REGULAR,
    fontSize: 18,
    marginBottom: phoneOs() === 'ios' ? -2 : -7,
  },
})
