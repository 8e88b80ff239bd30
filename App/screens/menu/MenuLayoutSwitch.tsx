import { StyleSheet, View } from 'react-native'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { MENU_LIST_VIEW_TYPES } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import type { MenuLayout } from './useMenuLayout'

const layouts = [
  {
    type: MENU_LIST_VIEW_TYPES.IMAGE,
    label: 'Large pictures',
    chosen: Images.image_list_view_selected_ic,
    other: Images.image_list_view_unselected_ic,
  },
  { type: MENU_LIST_VIEW_TYPES.LIST, label: 'List', chosen: Images.list_view_selected_ic, other: Images.list_view_ic },
  { type: MENU_LIST_VIEW_TYPES.GRID, label: 'Grid', chosen: Images.grid_view_selected_ic, other: Images.grid_view_ic },
]

type MenuLayoutSwitchProps = { layout: MenuLayout; onChoose: (layout: MenuLayout) => void }

export const MenuLayoutSwitch = ({ layout, onChoose }: MenuLayoutSwitchProps) => (
  <View role="radiogroup" accessibilityLabel="How dishes are shown" style={styles.box}>
    {layouts.map(({ type, label, chosen, other }) => (
      <PressableOpacity
        key={type}
        role="radio"
        accessibilityLabel={label}
        aria-checked={layout === type}
        hitSlop={6}
        onPress={() => onChoose(type)}
      >
        <Image source={layout === type ? chosen : other} style={[styles.icon, layout !== type && styles.faded]} />
      </PressableOpacity>
    ))}
  </View>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 14,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  icon: { width: 20, height: 20 },
  faded: { opacity: 0.8 },
})
