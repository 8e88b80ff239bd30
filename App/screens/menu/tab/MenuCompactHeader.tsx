import { LinearGradient } from 'expo-linear-gradient'
import { Animated, type LayoutChangeEvent, StyleSheet } from 'react-native'
import { HomeHeaderSection } from '../../../Components/feed/HomeHeaderSection'
import { FilterChipBar } from '../../../Components/menu/FilterChipBar'
import { MenuSearchRow } from '../../../Components/menu/MenuSearchRow'
import type { useMenuFilters } from '../../../services/menu/useMenuFilters'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'

type MenuCompactHeaderProps = {
  offset: Animated.Value
  hasSearch: boolean
  filters: ReturnType<typeof useMenuFilters>
  onLayout: (event: LayoutChangeEvent) => void
}

/** Repeats the outlet, the search and the filters when the customer has scrolled past them. */
export const MenuCompactHeader = ({ offset, hasSearch, filters, onLayout }: MenuCompactHeaderProps) => (
  <Animated.View onLayout={onLayout} style={[styles.header, { transform: [{ translateY: offset }] }]}>
    <LinearGradient colors={[Colors.appColor, Colors.gradientCtaColorLight]} style={styles.background}>
      <HomeHeaderSection isMenu animatedMenuHeader />
      {hasSearch && (
        <>
          <MenuSearchRow onBrand />
          <FilterChipBar filters={filters} />
        </>
      )}
    </LinearGradient>
  </Animated.View>
)

const roundedCorners = { borderBottomLeftRadius: 20, borderBottomRightRadius: 20 }
const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, ...roundedCorners, ...Helpers.elevatedCard },
  background: roundedCorners,
})
