import { LinearGradient } from 'expo-linear-gradient'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { gradientColors, onBrandColor } from '../../Components/buttons/ctaLook'
import { Icon } from '../../Components/Icon'
import { AppTextInput } from '../../Components/inputs/AppTextInput'
import { MarqueeText } from '../../Components/MarqueeText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { showEggFilter } from '../../config/flags'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showDialog } from '../../platform/dialogs'
import { Image } from '../../platform/Image'
import type { MenuItem, MenuSection } from '../../records/menu'
import { browsesByCategory } from '../../records/outlet'
import { isOn, sameId } from '../../records/readers'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import type { Diet } from './bogoWizard'
import type { PizzaSearch } from './usePizzaSearch'

type BogoHeaderProps = {
  section?: MenuSection
  search: PizzaSearch
  /** The selected item of the section. Without it, the section's items aren't shown. */
  item?: MenuItem
  onItemSelected?: (item: MenuItem) => void
  /** True if both pizzas are chosen: the search is hidden then. */
  isDone?: boolean
}

/** The header of the pizza list. A smaller one slides in when the customer has scrolled down. */
export function BogoHeader({ section, search, item, onItemSelected, isDone }: BogoHeaderProps) {
  const { debounce } = useDebounce()
  return (
    <LinearGradient colors={gradientColors} style={styles.header}>
      <View style={styles.titleRow}>
        <PressableOpacity accessibilityLabel="Back" hitSlop={10} onPress={() => debounce(NavigationService.goBack)}>
          <Icon name="arrow-back" size={26} color={onBrandColor} />
        </PressableOpacity>
        <Heading numberOfLines={1} style={styles.title}>
          {section?.sectionName}
        </Heading>
      </View>
      {item && <Offers items={section?.items ?? []} item={item} onSelected={onItemSelected} />}
      {!isDone && (
        <>
          <SearchBox search={search} isMain={Boolean(item)} />
          <DietChips search={search} />
        </>
      )}
    </LinearGradient>
  )
}

type OffersProps = { items: MenuItem[]; item: MenuItem; onSelected?: (item: MenuItem) => void }

function Offers({ items, item, onSelected }: OffersProps) {
  function press(offer: MenuItem) {
    if (sameId(offer.id, item.id)) return
    const select = { text: 'SELECT', onPress: () => onSelected?.(offer) }
    showDialog(`Are you sure you want to select ${offer.itemName}?`, '', [{ text: 'CANCEL' }, select], true)
  }
  if (items.length === 0) return null
  if (items.length === 1)
    return (
      <View style={styles.single}>
        <View style={styles.rule} />
        <AppText style={styles.singleName}>{items[0]!.itemName}</AppText>
        <View style={styles.rule} />
      </View>
    )
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} role="tablist" contentContainerStyle={styles.tabs}>
      {items.map(offer => {
        const isChosen = sameId(offer.id, item.id)
        return (
          <PressableOpacity
            key={String(offer.id)}
            role="tab"
            aria-selected={isChosen}
            onPress={() => press(offer)}
            style={[styles.tab, isChosen && styles.chosenTab]}
          >
            <MarqueeText style={[styles.tabText, isChosen && styles.chosenTabText]}>{offer.itemName}</MarqueeText>
          </PressableOpacity>
        )
      })}
    </ScrollView>
  )
}

function SearchBox({ search, isMain }: { search: PizzaSearch; isMain: boolean }) {
  const { debounce } = useDebounce()
  const isPureVeg = useIsPureVeg()
  if (!search.isOpen)
    return (
      <PressableOpacity onPress={search.open} style={styles.search}>
        <AppText style={styles.searchText}>{showEggFilter && !isPureVeg ? 'Search...' : 'Search Menu'}</AppText>
        <Icon name="search" size={20} color={Colors.appColor} />
      </PressableOpacity>
    )
  return (
    <View style={styles.search}>
      <AppTextInput
        // Only the main header opens the keyboard, because the list scrolls up to it.
        autoFocus={isMain}
        value={search.text}
        onChangeText={search.setText}
        placeholder="Search item..."
        placeholderTextColor={Colors.text_color_grey}
        accessibilityLabel="Search item..."
        style={styles.field}
      />
      <PressableOpacity accessibilityLabel="Clear search" hitSlop={12} onPress={() => debounce(search.clear)}>
        <Icon name="close" size={20} color={Colors.grey2} />
      </PressableOpacity>
    </View>
  )
}

const useIsPureVeg = () => useAppState(({ currentStoreData: outlet }) => Boolean(outlet && isOn(outlet.pureVegetarian)))

const dietNames: [Diet, string][] = [
  ['veg', 'Veg'],
  ['non-veg', 'Non-Veg'],
  ['egg', 'Egg'],
]

function DietChips({ search }: { search: PizzaSearch }) {
  const { debounce } = useDebounce()
  const isPureVeg = useIsPureVeg()
  const hasEgg = useAppState(({ currentStoreData: outlet }) => showEggFilter && !(outlet && browsesByCategory(outlet)))
  if (isPureVeg)
    return (
      <View style={styles.pureVeg}>
        <Image source={Images.pure_veg_ic} contentFit="contain" style={styles.pureVegIcon} />
        <AppText style={styles.pureVegText}>Pure Veg</AppText>
      </View>
    )
  return (
    <View style={styles.chips}>
      {dietNames.map(([diet, name]) => {
        if (diet === 'egg' && !hasEgg) return null
        const isChosen = search.diet === diet
        return (
          <PressableOpacity
            key={diet}
            role="switch"
            aria-checked={isChosen}
            onPress={() => debounce(() => search.toggleDiet(diet))}
            style={[styles.chip, isChosen && styles.chosenChip]}
          >
            <AppText style={[styles.chipText, isChosen && styles.chosenChipText]}>{name}</AppText>
            {isChosen && <Icon name="close" size={14} color={Colors.appColor} />}
          </PressableOpacity>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { gap: 12, paddingHorizontal: 15, paddingTop: 14, paddingBottom: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  title: { flex: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20, color: onBrandColor },
  single: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rule: { flex: 1, height: 1, backgroundColor: Colors.translucentWhiteNew },
  singleName: { flexShrink: 1, fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15, color: onBrandColor },
  tabs: { gap: 10 },
  tab: {
    maxWidth: 200,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: onBrandColor,
  },
  chosenTab: { backgroundColor: Colors.white },
  tabText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: onBrandColor },
  chosenTabText: { color: Colors.appColor },
  search: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  searchText: { flex: 1, fontSize: 15, color: Colors.gray_text },
  field: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    fontFamily: FONT_STYLE.INTER_REGULAR,
    fontSize: 16,
    color: Colors.black_text,
  },
  chips: { flexDirection: 'row', gap: 10 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 36,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: onBrandColor,
  },
  chosenChip: { backgroundColor: Colors.white },
  chipText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: onBrandColor },
  chosenChipText: { color: Colors.appColor },
  pureVeg: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pureVegIcon: { width: 24, height: 24 },
  pureVegText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: onBrandColor },
})
