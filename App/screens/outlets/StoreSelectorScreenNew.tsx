import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import type { CityRow } from '../../records/outlet'
import { useFavouriteOutlets } from '../../services/outlets/favouriteOutlets'
import { markClosedOutlets } from '../../services/outlets/openingHours'
import { switchStore } from '../../services/outlets/switchStore'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import type { CityGroup } from './cityGroups'
import { OutletSelectorPage } from './OutletSelectorPage'
import { useOutletPick } from './useOutletPick'
import { useOutletSelector } from './useOutletSelector'
import { useStoreSelection } from './useStoreSelection'

/** Lets the customer choose an outlet by name, saved address, favourite, city or position. */
export function StoreSelectorScreenNew({ route, navigation }: ScreenProps<'StoreSelectorScreenNew'>) {
  const { source, locality } = route.params ?? {}
  const selector = useOutletSelector(route.params, navigation.isFocused)
  const { addresses, cityGroups, ...loadState } = useStoreSelection(route.params, navigation.isFocused)
  const { debounce } = useDebounce()
  // Opening times have passed since the favourites were stored.
  const favourites = markClosedOutlets(useFavouriteOutlets()).reverse()
  const pickFavourite = useOutletPick(outlet =>
    switchStore(outlet, { ifCurrent: source === 'home' ? 'goBack' : undefined, addToFavourites: false }),
  )

  const openCity = (cityData: CityRow) =>
    debounce(() => NavigationService.navigate(Screens.NearestStoreListScreen, { cityData, source, locality }))
  return (
    <OutletSelectorPage
      params={route.params}
      selector={selector}
      loadState={loadState}
      addresses={addresses}
      favourites={favourites}
      onFavouritePress={pickFavourite}
      onSearchPress={() => NavigationService.navigate(Screens.OutletSearchScreen)}
      title="Choose by City"
      rows={cityGroups}
      rowKey={group => group.alphabet}
      renderRow={group => <CityGroupRow group={group} onPress={openCity} />}
    />
  )
}

const CityGroupRow = ({ group, onPress }: { group: CityGroup; onPress: (city: CityRow) => void }) => (
  <View style={styles.row}>
    <View style={styles.letter}>
      <AppText style={styles.letterText}>{group.alphabet}</AppText>
    </View>
    <View style={styles.cities}>
      {group.city_list.map((city, index) => (
        <PressableOpacity key={index} onPress={() => onPress(city)} style={[Helpers.elevatedCard, styles.city]}>
          <AppText style={styles.cityText}>{city.city}</AppText>
        </PressableOpacity>
      ))}
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 15, paddingTop: 12 },
  letter: {
    width: 42,
    height: 42,
    borderRadius: 21,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.light_green,
  },
  letterText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16, color: Colors.appColor },
  cities: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  city: {
    minHeight: 42,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 21,
    backgroundColor: Colors.white,
  },
  cityText: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 14 },
})
