import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { AutoHeightImage } from '../../Components/AutoHeightImage'
import { Icon, type IconName } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { Image } from '../../platform/Image'
import { callNumber, openUrl, openWhatsApp } from '../../platform/outsideLinks'
import { share } from '../../platform/shareSheet'
import type { LegacyShares } from '../../records/legacy'
import { GET_UPDATE_SHARE_COUNT_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Place } from './AreaCards'

export const WhiteBox = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>

export const IconLine = ({ icon, text }: { icon: IconName; text?: string }) =>
  text ? (
    <View style={[styles.row, styles.ruled]}>
      <Icon name={icon} size={18} color={Colors.appColor} />
      <AppText style={styles.line}>{text}</AppText>
    </View>
  ) : null

type PlaceHeaderProps = { logo?: string; name?: string; locality?: string; city?: string }

export const PlaceHeader = ({ logo, name, locality, city }: PlaceHeaderProps) => (
  <View style={styles.row}>
    {logo && <Image source={Config.PLIMSEY_MERCHANT_IMAGES_URL + logo} style={styles.logo} />}
    <View style={styles.fill}>
      <Heading style={styles.name}>{name}</Heading>
      <Place locality={locality} city={city} />
    </View>
  </View>
)

const pageUrl = (canonical = '') => Config.API_URL + canonical

export const CallAndShare = ({ phone, canonical }: { phone: string; canonical?: string }) => (
  <View style={styles.bar}>
    <BarButton icon="phone" text="Call" onPress={() => callNumber(phone)} />
    <BarButton icon="share" text="Share" onPress={() => void share({ message: pageUrl(canonical) })} />
  </View>
)

type BarButtonProps = { icon: IconName; text: string; color?: string; onPress: () => void }
const BarButton = ({ icon, text, color, onPress }: BarButtonProps) => (
  <PressableOpacity
    style={[Helpers.rowButton, styles.button, color !== undefined && { backgroundColor: color }]}
    onPress={onPress}
  >
    <Icon name={icon} size={18} color={color ? Colors.white : Colors.appColor} />
    <AppText style={color ? styles.light : styles.strong}>{text}</AppText>
  </PressableOpacity>
)

type LocationMapCardProps = {
  type: 1 | 2
  location: {
    address?: string
    map_image?: string
    merchantName?: string
    logo?: string
    locality?: string
    city?: string
  }
}

/** Shows an address and its map. With `type` 2, it also shows whose address it is. */
export function LocationMapCard({ location, type }: LocationMapCardProps) {
  const { width } = useWindowDimensions()
  const { address, map_image, merchantName, logo, locality, city } = location
  return (
    <View style={styles.place}>
      {type === 1 ? (
        <AppText style={styles.strong}>Maps and Directions</AppText>
      ) : (
        <>
          {logo && <Image source={logo} style={styles.roundLogo} />}
          <AppText style={styles.name}>{merchantName}</AppText>
          <Place locality={locality} city={city} />
        </>
      )}
      <AppText style={styles.line}>{address}</AppText>
      {map_image && (
        <AutoHeightImage
          source={`${Config.PLIMSEY_MERCHANT_IMAGES_URL}maps/${map_image}`}
          style={{ width: width - (type === 1 ? 50 : 40) }}
        />
      )}
    </View>
  )
}

type ShareCountBarProps = { shares?: LegacyShares; slug?: string; title?: string; canonical?: string }

/** Shares the page, and shows how often it was shared. */
export function ShareCountBar({ shares, slug = '', title = '', canonical }: ShareCountBarProps) {
  if (!shares) return null
  const link = pageUrl(canonical)
  function byWhatsApp() {
    void fetchReply(GET_UPDATE_SHARE_COUNT_API(encodeURIComponent(slug)))
    void openWhatsApp(`${title} ${link}`)
  }
  const byFacebook = () => openUrl(`https://www.facebook.com/sharer/sharer.php?u=${encodeURIComponent(link)}`)
  return (
    <View style={[Helpers.elevatedCard, styles.shares]}>
      <BarButton icon="chat" color="#1faa55" text={`${shares.wp_cnt ?? 0} Shares`} onPress={byWhatsApp} />
      <BarButton icon="share" color="#3b5998" text={`${shares.cnt ?? 0} Shares`} onPress={() => void byFacebook()} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: 10, padding: 14, borderRadius: 6, backgroundColor: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  ruled: { paddingTop: 10, borderTopWidth: 1, borderTopColor: Colors.separator_color },
  fill: { flex: 1, gap: 3 },
  line: { flex: 1, fontSize: 14, lineHeight: 19, color: Colors.grey2 },
  name: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  strong: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  light: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.white },
  logo: { width: 60, height: 60, borderRadius: 6, borderWidth: 1, borderColor: Colors.separator },
  roundLogo: { width: 80, height: 80, borderRadius: 40 },
  bar: { flexDirection: 'row', gap: 1, backgroundColor: Colors.separator },
  button: { backgroundColor: Colors.pageBg },
  place: { gap: 8, padding: 14, borderRadius: 6, backgroundColor: Colors.white },
  shares: { flexDirection: 'row', gap: 10, padding: 10, backgroundColor: Colors.white },
})
