import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { onBrandColor } from '../../../Components/buttons/ctaLook'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import { fixDecimalPoints, joinTexts } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

/** Shows the outlet's rating. A press opens the reviews. */
export function StoreReviewsCard() {
  const outlet = useAppState(state => state.currentStoreData)
  const { debounce } = useDebounce()
  if (!outlet) return null
  const { name, locality, city, avg_rating, rating_count } = outlet
  return (
    <PressableOpacity
      onPress={() => debounce(() => NavigationService.navigate(Screens.RatingAndReviewScreen))}
      style={styles.card}
    >
      <Image source={Images.app_logo_round} contentFit="contain" style={styles.logo} />
      <View style={styles.texts}>
        <AppText style={styles.name}>{name}</AppText>
        <View style={styles.line}>
          <Icon name="location" size={13} color={Colors.gray_text} />
          <AppText style={styles.place}>{joinTexts(locality, city)}</AppText>
        </View>
        <View style={styles.line}>
          <AppText style={styles.link}>View Store Reviews</AppText>
          <Icon name="chevron-right" size={12} color={Colors.red1} />
        </View>
      </View>
      {Boolean(avg_rating && rating_count) && (
        <View style={styles.badge}>
          <View style={styles.rating}>
            <AppText style={styles.stars}>{fixDecimalPoints(avg_rating)}</AppText>
            <Icon name="star" size={12} color={onBrandColor} />
          </View>
          <AppText style={styles.count}>{rating_count}</AppText>
          <AppText style={styles.countText}>Reviews</AppText>
        </View>
      )}
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 20,
    marginHorizontal: 15,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.lightGrey,
    backgroundColor: Colors.white,
  },
  logo: { width: 60, height: 60, borderWidth: 1, borderRadius: 30, borderColor: Colors.appColor },
  texts: { flex: 1, gap: 4 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  place: { flexShrink: 1, fontSize: 12, color: Colors.gray_text },
  link: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 12, color: Colors.red1 },
  badge: {
    minWidth: 58,
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.appColor,
    overflow: 'hidden',
  },
  rating: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingVertical: 5,
    backgroundColor: Colors.appColor,
  },
  stars: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, color: onBrandColor },
  count: { marginTop: 4, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 12 },
  countText: { marginBottom: 4, fontSize: 10, color: Colors.gray_text },
})
