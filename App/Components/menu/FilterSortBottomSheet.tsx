import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import type { FilterTag, MenuSortOption } from '../../records/menu'
import { countFilters, type MenuFilterSelection } from '../../services/menu/menuFilters'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { PressableOpacity } from '../PressableOpacity'
import { TitledBottomSheet } from '../sheets/TitledBottomSheet'
import { FilterChip } from './FilterChip'
import { sortChoices, useDietChoices } from './FilterChipBar'

type FilterSortBottomSheetProps = MenuFilterSelection & {
  showFilterBottomSheet: boolean
  closeFilterBottomSheet: () => void
  setSorting: (option: MenuSortOption) => void
  toggleVeg: () => void
  toggleNonVeg: () => void
  toggleEgg: () => void
  toggleRated4Plus: () => void
  showEggFilter: boolean
  dynamicTagFilters?: FilterTag[]
  toggleDynamicTagFilter: (
    field: FilterTag['field'],
    fieldType: FilterTag['fieldType'],
    value: FilterTag['value'],
  ) => void
  topPicksSectionTitle?: string
  applyFilters: () => void
  resetAllFilters: () => void
}

/** Shows all filters and sort orders. The parent holds the selection and applies it. */
export function FilterSortBottomSheet(props: FilterSortBottomSheetProps) {
  const { height } = useWindowDimensions()
  const { sortOption, activeDynamicTagFilters, dynamicTagFilters = [], topPicksSectionTitle = 'Top Picks' } = props
  const diets = useDietChoices()
  const toggles = { showOnlyVeg: props.toggleVeg, showOnlyNonVeg: props.toggleNonVeg, showOnlyEgg: props.toggleEgg }
  return (
    <TitledBottomSheet
      showSheet={props.showFilterBottomSheet}
      title="Filters and Sorting"
      whiteHeader
      showBackPress
      onBottomSheetClose={props.closeFilterBottomSheet}
    >
      <ScrollView style={[styles.body, { maxHeight: height / 1.5 - 80 }]} contentContainerStyle={styles.cards}>
        <Card title="Sort by">
          {sortChoices.map(({ option, order, icon }) => (
            <FilterChip
              key={option}
              text={order.replace(':', ' -')}
              icon={icon}
              isOn={sortOption === option}
              onPress={() => props.setSorting(option)}
            />
          ))}
        </Card>
        {diets.length > 0 && (
          <Card title="Dietary Preference">
            {diets.map(({ flag, text, image }) => (
              <FilterChip key={flag} text={text} image={image} isOn={props[flag]} onPress={toggles[flag]} />
            ))}
          </Card>
        )}
        <Card title={topPicksSectionTitle}>
          {dynamicTagFilters.map(({ field = '', fieldType, value, name = '' }) => (
            <FilterChip
              key={`${field} ${value}`}
              text={name}
              isOn={activeDynamicTagFilters[field]?.active}
              onPress={() => props.toggleDynamicTagFilter(field, fieldType, value)}
            />
          ))}
          <FilterChip text="Rated 4+" icon="star" isOn={props.showOnlyRated4Plus} onPress={props.toggleRated4Plus} />
        </Card>
      </ScrollView>
      <View style={styles.footer}>
        <PressableOpacity style={[styles.button, styles.clear]} onPress={props.resetAllFilters}>
          <AppText style={styles.clearText}>Clear All</AppText>
        </PressableOpacity>
        <PressableOpacity style={styles.apply} onPress={props.applyFilters}>
          <LinearGradient colors={gradientColors} style={styles.button}>
            <AppText style={styles.applyText}>{`Apply (${countFilters(props)})`}</AppText>
          </LinearGradient>
        </PressableOpacity>
      </View>
    </TitledBottomSheet>
  )
}

const Card = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <AppText style={styles.title}>{title}</AppText>
    <View style={styles.chips}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  body: { backgroundColor: Colors.homeBg },
  cards: { gap: 10, padding: 12 },
  card: { gap: 12, padding: 14, borderRadius: 14, backgroundColor: Colors.white },
  title: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  footer: { flexDirection: 'row', gap: 12, padding: 14, backgroundColor: Colors.white },
  button: { flex: 1, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  clear: { borderWidth: 1, borderColor: Colors.appColor },
  clearText: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  apply: { flex: 1, height: 46 },
  applyText: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD, color: onBrandColor },
})
