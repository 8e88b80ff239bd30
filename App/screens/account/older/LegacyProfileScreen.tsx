import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { Toolbar } from '../../../Components/toolbar/Toolbar'
import { BusinessData, FONT_STYLE, PLIMSEY_PHN } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import { callNumber, openStorePage } from '../../../platform/outsideLinks'
import { share } from '../../../platform/shareSheet'
import { createProfilePictureUrl } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import type { AccountMenuEntry } from '../accountMenu'
import { LegacyProfilePage, useStoredUser } from './LegacyProfilePage'

const storePage = `https://play.google.com/store/apps/details?id=${BusinessData.ANDROID_PACKAGE_NAME}`
const general: AccountMenuEntry[] = [
  { title: 'My Orders', icon: 'my_orders_ic', open: () => NavigationService.navigate(Screens.MyOrdersScreen) },
  { title: 'Share this app', icon: 'share_app_ic', open: () => void shareApp() },
  { title: 'Rate Us', icon: 'rate_us_ic', open: openStorePage },
  { title: 'Contact Us', icon: 'phone_ic', open: () => callNumber(PLIMSEY_PHN) },
]
const shareApp = () => share({ message: `Hey check out this amazing app at: ${storePage}` })

/** Shows the account of a customer who signed up by e-mail. Nothing shows it yet. */
export function LegacyProfileScreen() {
  const user = useStoredUser()
  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle="" onBackPress={NavigationService.goBack} />
      <LegacyProfilePage general={general}>
        {user && (
          <View style={styles.customer}>
            <Image
              source={createProfilePictureUrl('default.png')}
              placeholder={Images.user_image}

              style={styles.image}
            />
            <View style={styles.texts}>
              <Heading style={styles.name}>{[user.first_name, user.last_name].filter(Boolean).join(' ')}</Heading>
              <AppText>{user.email}</AppText>
            </View>
          </View>
        )}
      </LegacyProfilePage>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  customer: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  image: { width: 50, height: 50, borderRadius: 25 },
  texts: { flex: 1, gap: 2 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18 },
})
