import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { BusinessData, FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { Image } from '../../platform/Image'
import { callNumber, openUrl, openOutletDirections } from '../../platform/outsideLinks'
import type { StoreData } from '../../records/outlet'
import { isValidVal, joinTexts } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'

type CardProps = { outlet: StoreData; debounce: (action: () => void) => void }

const phoneIcon = lightAppColor ? Images.phone_ic_black : Images.phone_ic_appcolor
const directionsIcon = lightAppColor ? Images.direction_arrow_black : Images.direction_arrow

export function OutletContactCard({ outlet, debounce }: CardProps) {
  const { latitude, longitude, contactNumber } = outlet
  const openDirections = () => openOutletDirections({ latitude, longitude, name: BusinessData.DISPLAY_NAME })
  return (
    <View>
      <View style={[styles.card, Helpers.elevatedCard, Boolean(contactNumber) && styles.cardAboveBar]}>
        <AppText style={styles.name}>{outlet.name}</AppText>
        <AppText style={styles.address}>{outlet.address || joinTexts(outlet.locality, outlet.city)}</AppText>
      </View>
      {Boolean(contactNumber) && (
        <View style={styles.bar}>
          <PressableOpacity style={styles.half} onPress={() => debounce(() => callNumber(contactNumber))}>
            <Image source={phoneIcon} contentFit="contain" style={styles.icon} />
            <AppText style={styles.action}>Call Outlet</AppText>
          </PressableOpacity>
          <View style={styles.barLine} />
          <PressableOpacity style={styles.half} onPress={() => debounce(openDirections)}>
            <Image source={directionsIcon} contentFit="contain" style={styles.icon} />
            <AppText style={styles.action}>Get Directions</AppText>
          </PressableOpacity>
        </View>
      )}
    </View>
  )
}

/** Shows nothing if the outlet has no pages on social networks. */
export function SocialLinksCard({ outlet, debounce }: CardProps) {
  const links = [
    { invitation: 'Like Us on ', network: 'Facebook', icon: Images.fb_ic, url: outlet.fb_link },
    { invitation: 'Follow Us on', network: 'Instagram', icon: Images.insta_ic, url: outlet.insta_link },
  ].filter(({ url }) => isValidVal(url))
  if (links.length === 0) return null
  return (
    <View style={[styles.card, Helpers.elevatedCard, styles.socials]}>
      {links.map(({ invitation, network, icon, url }, index) => (
        <View key={network} style={[styles.social, index > 0 && styles.secondSocial]}>
          <PressableOpacity
            role="link"
            accessibilityLabel={network}
            style={styles.half}
            onPress={() => debounce(() => void openUrl(url!))}
          >
            <Image source={icon} contentFit="contain" style={styles.socialIcon} />
            <AppText style={styles.invitation}>
              {`${invitation}\n`}
              <AppText style={styles.network}>{network}</AppText>
            </AppText>
          </PressableOpacity>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: 18, borderRadius: 16, backgroundColor: Colors.white },
  cardAboveBar: { paddingBottom: 40 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 17 },
  address: { marginTop: 5, fontSize: 14, lineHeight: 20, color: Colors.gray_text },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: -24,
    marginHorizontal: 15,
    borderRadius: 12,
    backgroundColor: Colors.paleYellow,
    elevation: 4,
  },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 48 },
  barLine: { width: 1, height: 24, backgroundColor: Colors.colorAccent },
  icon: { width: 18, height: 18 },
  action: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14 },
  socials: { flexDirection: 'row', paddingHorizontal: 0 },
  social: { flex: 1 },
  secondSocial: { borderLeftWidth: 1, borderLeftColor: Colors.separator_color },
  socialIcon: { width: 32, height: 32 },
  invitation: { fontSize: 13, lineHeight: 19, color: Colors.gray_text },
  network: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15, color: Colors.black_text },
})
