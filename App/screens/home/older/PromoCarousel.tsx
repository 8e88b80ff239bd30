import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { FeedBanner } from '../../../Components/feed/FeedBanner'
import { PagedCarousel } from '../../../Components/PagedCarousel'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import type { PromoRecord } from '../../../records/cart'
import type { FeedRow } from '../../../records/feed'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { entriesOf } from '../feed/feedLayout'

type PromoCarouselProps =
  | { type: 'promoList'; promos: PromoRecord[]; onPromoClick: (promo: PromoRecord) => void }
  | { type: 'banners'; row: FeedRow }

/** Shows promo codes, or the small banners of a row, one at a time. Nothing shows it yet. */
export function PromoCarousel(props: PromoCarouselProps) {
  const [page, setPage] = useState(0)
  const slides =
    props.type === 'promoList'
      ? props.promos.map(promo => (
          <PressableOpacity key={promo.code} style={styles.promo} onPress={() => props.onPromoClick(promo)}>
            <Image source={Images.promo_ic} style={styles.icon} />
            <View style={styles.fill}>
              <AppText style={styles.title}>{promo.title}</AppText>
              <AppText style={styles.code}>{`USE ${promo.code}`}</AppText>
            </View>
          </PressableOpacity>
        ))
      : entriesOf(props.row.items_banners).map((item, index) => (
          <FeedBanner key={index} type="small" parentItem={props.row} item={item} src={item.image} />
        ))
  return (
    <View style={styles.block}>
      <PagedCarousel onPageChange={setPage}>{slides}</PagedCarousel>
      <View aria-hidden style={styles.dots}>
        {slides.map((_, dot) => (
          <View key={dot} style={[styles.dot, dot === page && styles.shownDot]} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: 10 },
  promo: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 15,
    padding: 15,
    borderRadius: 14,
    backgroundColor: Colors.white,
  },
  icon: { width: 36, height: 36 },
  fill: { flex: 1 },
  title: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  code: { fontSize: 13, color: Colors.appColor },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.separator },
  shownDot: { width: 18, backgroundColor: Colors.appColor },
})
