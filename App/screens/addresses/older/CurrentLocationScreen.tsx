import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Loader } from '../../../Components/states/Loader'
import { PageHeader } from '../../../Components/toolbar/PageHeader'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import type { LocationAccess } from '../../../platform/location'
import { openAppSettings } from '../../../platform/outsideLinks'
import { isBrowser, phoneOs } from '../../../platform/phoneOs'
import { explainLocationSettings, offerSettings } from '../../../services/outlets/locateCustomer'
import { getUserLocation, saveUserLocation, type UserLocation } from '../../../services/storage/storageHelpers'
import { joinTexts } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { PinMap } from '../PinMap'
import { useAddressMap } from '../useAddressMap'

/** Lets the customer correct their position on a map, then shows the outlets nearby. */
export function CurrentLocationScreen() {
  const [last, setLast] = useState<UserLocation | null>()
  useEffect(() => void getUserLocation().then(setLast), [])
  return (
    <View style={styles.screen}>
      <PageHeader title="Select location" />
      {last === undefined ? <Loader show /> : <PlaceChoice last={last} />}
    </View>
  )
}

const noGps = require('../../../Assets/Images/no_gps_illus.png')
const openCitySelector = () =>
  NavigationService.navigate(Screens.StoreSelectorScreenNew, { source: 'home', changestore: 'Explore' })

/** On Android, customers who don't open the settings leave the page. On iOS only a press opens them. */
async function explainRefusal(access: LocationAccess, isRequested: boolean): Promise<boolean> {
  if (access === 'disabled') return explainLocationSettings(access)
  if (phoneOs() === 'ios') {
    if (isRequested) openAppSettings()
    return isRequested
  }
  const text = 'Please give access for location permission to get your current location'
  const opensSettings = await offerSettings('Location permission required', text, 'Not now')
  // A web page can't open the browser's settings, so its customers choose a city here.
  if (!opensSettings && !isBrowser) NavigationService.goBack()
  return opensSettings
}

function PlaceChoice({ last }: { last: UserLocation | null }) {
  // Starts at the position that was confirmed last. Without one, the phone is located.
  const map = useAddressMap(last ? { isEditMode: true, passedAddressData: last } : {}, explainRefusal, 'customer')
  const { problem, ownPlace, isLocating, pin } = map
  useEffect(() => {
    if (problem === 'off')
      NavigationService.navigate(Screens.StoreSelectorScreen, { source: 'home', changestore: 'Explore' })
  }, [problem])
  if (isLocating) return <Loader show />
  if (problem && !last) return <NoPosition onEnable={map.locate} />

  const town = joinTexts(ownPlace?.city, ownPlace?.state)
  const address = ownPlace ? ownPlace.formatted_Address || 'Select Location' : 'Getting location...'
  async function confirm() {
    const { formatted_Address: searchLocation = '' } = ownPlace ?? {}
    await saveUserLocation({ ...pin, searchLocation, sourceLocJson: town })
    NavigationService.navigate(Screens.StoreSelectorMapScreen, {
      curLatitude: pin.latitude,
      curLongitude: pin.longitude,
      locJson: town,
    })
  }
  return (
    <>
      <View style={styles.map}>
        <PinMap map={map} />
      </View>
      <View style={styles.panel}>
        <View style={styles.place}>
          <Image source={Images.address_screen_location_ic} contentFit="contain" style={styles.icon} />
          <View style={styles.texts}>
            {Boolean(town) && <AppText style={styles.town}>{town}</AppText>}
            <AppText style={styles.address}>{address}</AppText>
          </View>
        </View>
        <CtaButton type="outline" text="Select Location Manually" onClick={openCitySelector} />
        <CtaButton text="Confirm location" onClick={confirm} />
      </View>
    </>
  )
}

const NoPosition = ({ onEnable }: { onEnable: () => void }) => (
  <View style={styles.none}>
    <Image source={noGps} contentFit="contain" style={styles.image} />
    <AppText style={styles.reason}>GPS is required to fetch your current location</AppText>
    <View style={styles.ways}>
      <CtaButton text="Enable GPS" onClick={onEnable} />
      <AppText style={styles.or}>OR</AppText>
      <CtaButton type="outline" text="Search location manually" onClick={openCitySelector} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  map: { flex: 1, overflow: 'hidden' },
  panel: { gap: 12, padding: 16, backgroundColor: Colors.white },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 3 },
  town: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  address: { fontSize: 13, lineHeight: 18, color: Colors.grey2 },
  none: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 24 },
  image: { width: 240, height: 200 },
  reason: { fontSize: 16, lineHeight: 23, textAlign: 'center' },
  ways: { alignSelf: 'stretch', gap: 12 },
  or: { fontSize: 13, textAlign: 'center', color: Colors.grey2 },
})
