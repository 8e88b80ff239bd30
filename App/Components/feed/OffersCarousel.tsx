/*
 * Lays out offers as a horizontal list on the home screen and as a looping carousel elsewhere, and
 * opens a sheet for the pressed one. Both layouts draw their cards through the same helper, so a
 * press ends up in the same state, which the single sheet below them reads.
 */
import { useState } from 'react'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { PagedCarousel } from '../PagedCarousel'
import { PageDots } from '../PageDots'
import { OfferCard } from './OfferCard'
import { OfferSheet } from './OfferSheet'
import type { Offer } from './offerTexts'

type OffersCarouselProps = {
  promosList: Offer[]
  /** "home", "menu" or "payment_gateway"; undefined where bills are paid */
  source?: string
  /** "TessaraPayScreen" where bills are paid */
  screenName?: string
}

/** Shows offers side by side: on the home screen as a plain list, elsewhere one at a time. */
export function OffersCarousel({ promosList, source, screenName }: OffersCarouselProps) {
  // A home card is 80 narrower than the window, so the next one peeks in. With a width of 360, a
  // card spans 15 to 295 and the next starts at 310.
  const { width } = useWindowDimensions()
  // Follows the carousel and feeds the dots; the home list leaves it at 0.
  const [page, setPage] = useState(0)
  /** Stays set when the sheet closes, so that its text doesn't vanish during the animation. */
  const [offer, setOffer] = useState<Offer>()
  const [showSheet, setShowSheet] = useState(false)

  function open(pressed: Offer) {
    setOffer(pressed)
    setShowSheet(true)
  }
  // Cards then get no press handler and the carousel is display-only, so the sheet never opens
  // there.
  const isAtBill = screenName === 'TessaraPayScreen'
  const isCompact = source === 'payment_gateway' || source === 'menu'
  const card = (item: Offer) => (
    <OfferCard item={item} source={source} passScreenName={screenName} onPromoClick={isAtBill ? undefined : open} />
  )
  return (
    <View>
      {source === 'home' ? (
        <FlatList
          horizontal
          data={promosList}
          keyExtractor={(_offer, index) => String(index)}
          renderItem={({ item }) => <View style={{ width: width - 80 }}>{card(item)}</View>}
          showsHorizontalScrollIndicator={false}
          overScrollMode="never"
          contentContainerStyle={styles.list}
        />
      ) : (
        <>
          <PagedCarousel
            isLooping
            isDisplayOnly={isAtBill}
            autoplayMs={source === 'payment_gateway' ? undefined : 2000}
            onPageChange={setPage}
          >
            {promosList.map((item, index) => (
              <View key={index} style={!isCompact && styles.spaced}>
                {card(item)}
              </View>
            ))}
          </PagedCarousel>
          {promosList.length > 1 && (
            <View style={[styles.dots, isCompact && styles.compactDots]}>
              <PageDots count={promosList.length} page={page} />
            </View>
          )}
        </>
      )}
      {offer && <OfferSheet offer={offer} source={source} showSheet={showSheet} onClose={() => setShowSheet(false)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 15, paddingHorizontal: 15, paddingTop: 5, paddingBottom: 10 },
  spaced: { marginTop: 20 },
  dots: { marginTop: 15, marginBottom: 5 },
  compactDots: { marginTop: 10 },
})
