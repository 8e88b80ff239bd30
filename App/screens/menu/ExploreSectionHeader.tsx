import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { FilterChipBar } from '../../Components/menu/FilterChipBar'
import { MenuSearchRow } from '../../Components/menu/MenuSearchRow'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { NavigationService } from '../../core/NavigationService'
import type { Loose } from '../../records/readers'
import type { useMenuFilters } from '../../services/menu/useMenuFilters'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'

type ExploreSectionHeaderProps = {
  title: string
  sectionId: Loose
  /** Missing for two-for-one sections, whose pizzas are chosen in pairs */
  filters?: ReturnType<typeof useMenuFilters>
}

export const ExploreSectionHeader = ({ title, sectionId, filters }: ExploreSectionHeaderProps) => (
  <LinearGradient colors={[Colors.appColor, Colors.gradientCtaColorLight]} locations={[0.4, 0.7]} style={styles.header}>
    <Toolbar type="explore menu" toolbarTitle={title} hideSearch onBackPress={NavigationService.goBack} />
    <MenuSearchRow onBrand parameters={{ sectionName: title, sectionId: String(sectionId ?? '') }} />
    {filters && <FilterChipBar filters={filters} />}
  </LinearGradient>
)

const styles = StyleSheet.create({
  header: {
    zIndex: 1,
    paddingBottom: 10,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    ...Helpers.elevatedCard,
  },
})
