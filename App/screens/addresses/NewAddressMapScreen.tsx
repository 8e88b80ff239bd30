import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ResultBottomSheet } from '../../Components/sheets/ResultBottomSheet'
import { Loader } from '../../Components/states/Loader'
import { OutletTitleRow } from '../../Components/toolbar/OutletTitleRow'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { SCREEN_ADD_ADDRESS_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { AddressPinPanel } from './AddressPinPanel'
import { PinMap } from './PinMap'
import { useAddressMap } from './useAddressMap'

/** Lets the customer move the map until the pin is at their door. */
export function NewAddressMapScreen({ route }: ScreenProps<'NewAddressMapScreen'>) {
  const map = useAddressMap(route.params)
  const outlet = useAppState(state => state.currentStoreData)
  const { debounce } = useDebounce()
  useEffect(() => void trackOutletScreen(SCREEN_ADD_ADDRESS_SCRN), [])
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <OutletTitleRow page="Add New Address" outlet={outlet} onBack={() => NavigationService.goBack()} />
        {!map.isChecking && (
          <PressableOpacity style={styles.search} onPress={() => debounce(map.openSearch)}>
            <Icon name="search" size={18} color={Colors.grey2} />
            <AppText style={styles.searchText}>Search for area, city name...</AppText>
          </PressableOpacity>
        )}
      </View>
      <View style={styles.mapArea}>
        <PinMap map={map} label="Your order will be delivered here" />
      </View>
      <AddressPinPanel map={map} />
      <Loader show={map.isChecking} />
      <ResultBottomSheet showSheet={Boolean(map.refusal)} data={map.refusal} onClose={map.clearRefusal} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  header: {
    zIndex: 1,
    gap: 12,
    paddingHorizontal: 15,
    paddingVertical: 12,
    borderBottomLeftRadius: 18,
    borderBottomRightRadius: 18,
    backgroundColor: Colors.white,
  },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: Colors.light_gray,
  },
  searchText: { flexShrink: 1, fontSize: 14, color: Colors.grey2 },
  mapArea: { flex: 1, marginTop: -16 },
})
