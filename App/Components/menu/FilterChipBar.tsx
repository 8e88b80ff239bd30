import { ScrollView, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { showEggFilter } from '../../config/flags'
import { useAppState } from '../../core/AppContext'
import type { MenuSortOption } from '../../records/menu'
import { isOn } from '../../records/readers'
import type { DietFlag } from '../../services/menu/menuFilters'
import type { useMenuFilters } from '../../services/menu/useMenuFilters'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import type { IconName } from '../Icon'
import { FilterChip } from './FilterChip'

const dietChoices: { flag: DietFlag; text: string; image: number }[] = [
  { flag: 'showOnlyVeg', text: 'Veg', image: Images.veg_ic },
  { flag: 'showOnlyNonVeg', text: 'Non-Veg', image: Images.non_veg_ic },
  { flag: 'showOnlyEgg', text: 'Egg', image: Images.egg_filter },
]
export const sortChoices: { option: MenuSortOption; order: string; icon: IconName }[] = [
  { option: 'price_low_high', order: 'Price: Low to High', icon: 'sort-descending' },
  { option: 'price_high_low', order: 'Price: High to Low', icon: 'sort-ascending' },
  { option: 'rating_high_low', order: 'Rating: High to Low', icon: 'star' },
]

/** Returns the diets that can be filtered at this outlet. */
export function useDietChoices() {
  const isVeg = useAppState(({ currentStoreData: outlet }) => Boolean(outlet) && isOn((outlet || {}).pureVegetarian))
  return isVeg ? [] : dietChoices.filter(({ flag }) => flag !== 'showOnlyEgg' || showEggFilter)
}

type FilterChipBarProps = { filters: ReturnType<typeof useMenuFilters> }

/** Shows the quick filters above a list. Ratings and tags are in the sheet behind "Filters". */
export function FilterChipBar({ filters }: FilterChipBarProps) {
  const { selection, count, pressDiet, pressSort, openSheet } = filters
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      <View>
        <FilterChip text="Filters" icon="filter" onPress={openSheet} />
        {count > 0 && <AppText style={styles.count}>{count}</AppText>}
      </View>
      {useDietChoices().map(({ flag, text, image }) => (
        <FilterChip key={flag} text={text} image={image} isOn={selection[flag]} onPress={() => pressDiet(flag)} />
      ))}
      {sortChoices.map(({ option, order, icon }) => (
        <FilterChip
          key={option}
          text={order}
          icon={icon}
          isOn={selection.sortOption === option}
          onPress={() => pressSort(option)}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  count: {
    position: 'absolute',
    top: -6,
    right: -5,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 18,
    textAlign: 'center',
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.white,
    backgroundColor: Colors.appColor,
  },
})
