import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { PressableCard } from '../../../Components/PressableCard'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { copyText } from '../../../platform/clipboard'
import { Image } from '../../../platform/Image'
import { showToast } from '../../../platform/toasts'
import { openLink } from '../../../services/links/openLink'
import { joinTexts } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { entriesOf } from './feedLayout'
import { type FeedRowProps, RowTitle } from './FeedRowParts'

/** Shows the nearest outlet with its offer. A press opens the outlet's link. */
export function NearestOutletBanner({ row }: FeedRowProps) {
  const { width } = useWindowDimensions()
  const [outlet] = entriesOf(row.nearest_outlet)
  if (!outlet?.action_link) return null
  const { action_link, logo, locality, city } = outlet
  const { promo, banner } = row
  const backgroundColor = row.bgcolor || '#da251c'
  const logoWidth = width / 2.2
  const explore = () => openLink(action_link)
  async function copyPromo() {
    if (!promo) return
    const isCopied = await copyText(promo)
    if (isCopied) showToast(`${promo} Copied!`)
  }
  return (
    <View>
      <RowTitle row={row} />
      <PressableCard onPress={explore}>
        <LinearGradient
          colors={[backgroundColor, backgroundColor, '#d8261c00']}
          locations={[0, 0.44, 1]}
          style={styles.card}
        >
          <View style={styles.texts}>
            <Image
              source={logo}
              contentFit="contain"
              contentPosition="left"
              style={{ width: logoWidth, height: (logoWidth * 97) / 300 }}
            />
            <View style={styles.place}>
              <Image source={Images.gps_ic_white} style={styles.icon} />
              <AppText style={styles.placeText}>{joinTexts(locality, city)}</AppText>
            </View>
            {Boolean(promo) && (
              <PressableOpacity onPress={() => void copyPromo()} style={styles.promo}>
                <AppText style={styles.promoText}>{promo}</AppText>
              </PressableOpacity>
            )}
            <PressableOpacity
              role="link"
              style={[styles.explore, { backgroundColor, marginTop: promo ? 12 : 25 }]}
              onPress={explore}
            >
              <AppText style={styles.exploreText}>Explore Now</AppText>
            </PressableOpacity>
          </View>
          {Boolean(banner) && (
            <Image source={banner} contentFit="contain" style={{ width: width / 2, height: (width / 2) * 0.6875 }} />
          )}
        </LinearGradient>
      </PressableCard>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 15,
    marginBottom: 10,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    overflow: 'hidden',
  },
  texts: { flexShrink: 1, alignItems: 'flex-start', padding: 12 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 14, height: 14 },
  placeText: { fontSize: 10, color: Colors.white },
  promo: {
    marginTop: 12,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 15,
    borderStyle: 'dashed',
    borderColor: Colors.white,
  },
  promoText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 11, color: Colors.white },
  explore: { paddingHorizontal: 14, paddingVertical: 7, borderRadius: 15 },
  exploreText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 11, color: Colors.white, textTransform: 'uppercase' },
})
