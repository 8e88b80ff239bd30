import { Image } from 'expo-image'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { Loader } from '../../Components/Loader'
import { OutletTitleRow } from '../../Components/OutletTitleRow'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ResultBottomSheet } from '../../Components/ResultBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { MapView } from '../../platform/MapView'
import { SCREEN_ADD_ADDRESS_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AddressPinPanel } from './AddressPinPanel'
import { useAddressMap } from './useAddressMap'

/** The customer pulls the map under the pin until it stands at their door. */
export function NewAddressMapScreen({ route }: ScreenProps<'NewAddressMapScreen'>) {
  const map = useAddressMap(route.params)
  const outlet = useAppState(state => state.currentStoreData)
  const { debounce } = useDebounce()
  useEffect(() => void trackOutletScreen(SCREEN_ADD_ADDRESS_SCRN), [])
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <OutletTitleRow outlet={outlet} onBack={() => NavigationService.goBack()} />
        {!map.isChecking && (
          <PressableOpacity role="button" style={styles.search} onPress={() => debounce(map.openSearch)}>
            <Icon name="search" size={18} color={Colors.grey2} />
            <AppText style={styles.searchText}>Search for area, city name...</AppText>
          </PressableOpacity>
        )}
      </View>
      <View style={styles.mapArea}>
        <MapView region={map.region} onRegionChange={map.onRegionChange} style={StyleSheet.absoluteFill} />
        {!map.isLocating && (
          <>
            {/* The pin stands still in the middle. */}
            <View style={styles.pinPlace}>
              <View>
                <Image source={Images.map_pin_ic_circular} contentFit="contain" style={styles.pin} />
                <View style={styles.pinLabel}>
                  <AppText style={styles.pinText}>Your order will be delivered here</AppText>
                </View>
              </View>
            </View>
            <PressableOpacity
              role="button"
              style={[Helpers.elevatedCard, styles.locate]}
              onPress={() => debounce(map.locate)}
            >
              <Image source={Images.gps_icon} contentFit="contain" style={styles.locateSign} />
              <AppText style={styles.locateText}>
                {map.isPrecise ? 'Use current location' : 'Enable Precise Location'}
              </AppText>
            </PressableOpacity>
          </>
        )}
      </View>
      <AddressPinPanel map={map} />
      <Loader show={map.isChecking} />
      <ResultBottomSheet
        showSheet={Boolean(map.refusal)}
        data={map.refusal}
        source={Images.warning_ic}
        onClose={map.clearRefusal}
      />
    </View>
  )
}

const PIN = 60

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
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: Colors.light_gray,
  },
  searchText: { fontSize: 14, color: Colors.grey2 },
  mapArea: { flex: 1, marginTop: -16 },
  pinPlace: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  pin: { width: PIN, height: PIN },
  pinLabel: {
    position: 'absolute',
    bottom: PIN + 4,
    left: PIN / 2 - 120,
    width: 240,
    alignItems: 'center',
    paddingVertical: 7,
    borderRadius: 9,
    backgroundColor: Colors.blackFade,
  },
  pinText: { fontSize: 13, fontFamily: FONT_STYLE.INTER_MEDIUM, color: Colors.white },
  locate: {
    position: 'absolute',
    bottom: 14,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 42,
    paddingHorizontal: 16,
    borderRadius: 21,
    backgroundColor: Colors.white,
  },
  locateSign: { width: 18, height: 18 },
  locateText: { fontSize: 13.5, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
})
