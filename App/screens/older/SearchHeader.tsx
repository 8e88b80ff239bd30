import { StyleSheet, View } from 'react-native'
import { Icon } from '../../Components/Icon'
import { AppTextInput } from '../../Components/inputs/AppTextInput'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ToolbarStyles } from '../../Components/toolbar/ToolbarStyles'
import { Colors } from '../../theme/Colors'

type SearchHeaderProps = {
  value: string
  onSearchChange: (text: string) => void
  cancelSearch: () => void
  /** Without it, there is no back arrow. */
  onBackPress?: () => void
  showSearchIcon?: boolean
}

export function SearchHeader({ value, onSearchChange, cancelSearch, onBackPress, showSearchIcon }: SearchHeaderProps) {
  return (
    <View style={[ToolbarStyles.toolbar_container_search, ToolbarStyles.toolbarAndHeight, styles.row]}>
      {onBackPress && (
        <PressableOpacity accessibilityLabel="Back" hitSlop={10} onPress={onBackPress}>
          <Icon name="arrow-back" color={Colors.white} />
        </PressableOpacity>
      )}
      {showSearchIcon && <Icon name="search" size={20} color={Colors.white} />}
      <AppTextInput
        autoFocus
        accessibilityLabel="Search Here"
        placeholder="Search Here"
        placeholderTextColor={Colors.white}
        value={value}
        onChangeText={onSearchChange}
        style={[ToolbarStyles.searchBg, styles.input]}
      />
      <PressableOpacity accessibilityLabel="Clear" hitSlop={10} onPress={cancelSearch}>
        <Icon name="close" size={20} color={Colors.white} />
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({ row: { alignItems: 'center', gap: 12 }, input: { flex: 1 } })
