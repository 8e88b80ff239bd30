import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { Config } from '../../../config/serviceUrls'
import { useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import { joinTexts } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import type { AccountMenuEntry } from '../accountMenu'
import { SocialLinksCard } from '../OutletContactCard'
import { LegacyProfilePage, ProfileHeading, useStoredUser } from './LegacyProfilePage'

const general: AccountMenuEntry[] = [
  {
    title: 'Personal Information1',
    icon: 'user_ic',
    open: () => NavigationService.navigate(Screens.PersonalInformation, {}),
  },
  {
    title: 'Saved Address',
    icon: 'manage_address_ic',
    open: () => NavigationService.navigate(Screens.DeliveryAddressScreen, { source: 'profile' }),
  },
  { title: 'Past Orders', icon: 'my_orders_ic', open: () => NavigationService.navigate(Screens.MyOrdersScreen) },
]
const networks = { fb_link: 'https://www.facebook.com/', insta_link: 'https://www.instagram.com/' }

/** Nothing shows it yet. */
export function LegacyStoreProfileScreen() {
  const user = useStoredUser()
  const { debounce } = useDebounce()
  return (
    <LegacyProfilePage
      general={general}
      footer={
        <>
          <ProfileHeading>Store Details</ProfileHeading>
          <StoreDetails />
          <SocialLinksCard outlet={networks} debounce={debounce} />
        </>
      }
    >
      {user && (
        <View style={styles.customer}>
          <Heading style={styles.phone}>{`+91-${user.phone}`}</Heading>
          {Boolean(user.email) && <AppText>{user.email}</AppText>}
        </View>
      )}
    </LegacyProfilePage>
  )
}

function StoreDetails() {
  const { logo, name, address, city } = useAppState(state => state.currentStoreData) || {}
  return (
    <View style={styles.store}>
      <View style={styles.nameRow}>
        {logo && <Image source={Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + logo} style={styles.logo} />}
        <AppText style={styles.name}>{name}</AppText>
      </View>
      <View style={styles.map}>
        <Image source={Images.map_placeholder} contentFit="cover" style={StyleSheet.absoluteFill} />
        <View style={styles.veil}>
          <AppText>{joinTexts(address, city)}</AppText>
          <View style={styles.directions}>
            <Icon name="location" size={16} color={Colors.blue} />
            <AppText style={styles.directionsText}>Get Directions</AppText>
          </View>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  customer: { alignItems: 'center', gap: 4, paddingVertical: 10 },
  phone: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20 },
  store: { overflow: 'hidden', borderRadius: 16, backgroundColor: Colors.white },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 15 },
  logo: { width: 45, height: 45, borderRadius: 22.5 },
  name: { flex: 1, fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16 },
  map: { minHeight: 100 },
  veil: { flexGrow: 1, justifyContent: 'center', gap: 6, padding: 15, backgroundColor: Colors.translucentWhite },
  directions: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  directionsText: { color: Colors.blue },
})
