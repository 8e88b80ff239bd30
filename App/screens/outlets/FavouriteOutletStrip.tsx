import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import type { StoreData } from '../../records/outlet'
import { updateClosedMark } from '../../services/outlets/openingHours'
import { isOutletSelectable } from '../../services/outlets/orderTypes'
import { joinTexts } from '../../services/texts/commonUtils'
import { useMinute } from '../../services/timing/minuteClock'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { OutletLogo } from './OutletLogo'

type FavouriteOutletStripProps = { outlets: StoreData[]; onPress: (outlet: StoreData) => void }

/** "My Favorites": shows the outlets that the customer chose last. */
export function FavouriteOutletStrip({ outlets, onPress }: FavouriteOutletStripProps) {
  const { width } = useWindowDimensions()
  useMinute()
  if (outlets.length === 0) return null
  return (
    <View>
      <Heading style={styles.title}>My Favorites</Heading>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.cards}
      >
        {outlets.map(updateClosedMark).map(outlet => (
          <PressableOpacity
            key={String(outlet.id)}
            onPress={() => onPress(outlet)}
            style={[Helpers.elevatedCard, styles.card, { width: width / 3 }]}
          >
            <View style={styles.body}>
              <OutletLogo file={outlet.logo} size={50} />
              <Image source={Images.star_ic} style={styles.star} />
              <AppText numberOfLines={2} style={styles.name}>
                {outlet.name}
              </AppText>
              <AppText numberOfLines={2} style={styles.place}>
                {joinTexts(outlet.locality, outlet.city)}
              </AppText>
            </View>
            {!isOutletSelectable(outlet) && (
              <View style={styles.closed}>
                <Image source={Images.closed_outlet_ic} style={styles.closedIcon} />
                <AppText style={styles.closedText}>Closed</AppText>
              </View>
            )}
          </PressableOpacity>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { marginBottom: 10, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  // Cards reach the edges of the screen: a cut one shows that there are more.
  strip: { marginHorizontal: -15 },
  cards: { gap: 10, paddingHorizontal: 15, paddingBottom: 4 },
  card: { borderRadius: 16, backgroundColor: Colors.white },
  body: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 8, paddingVertical: 12 },
  star: { position: 'absolute', top: 8, right: 8, width: 18, height: 18 },
  name: { marginTop: 4, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 13, textAlign: 'center' },
  place: { fontSize: 12, textAlign: 'center', color: Colors.grey2 },
  closed: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    padding: 6,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: Colors.light_red3,
  },
  closedIcon: { width: 14, height: 14 },
  closedText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 12, color: Colors.error_red },
})
