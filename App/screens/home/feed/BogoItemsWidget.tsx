import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { gradientColors, onBrandColor } from '../../../Components/buttons/ctaLook'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { getAppState, useAppState } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import { showToast } from '../../../platform/toasts'
import type { FeedRow } from '../../../records/feed'
import { sameId } from '../../../records/readers'
import { getMenuItemById, getSectionById } from '../../../services/menu/menuFeedUtils'
import { openBogoWizard, openMenuSection } from '../../../services/menu/openMenuSection'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { entriesOf } from './feedLayout'
import { type FeedRowProps, RowTitle, Strip } from './FeedRowParts'

type Offer = NonNullable<FeedRow['bogo_items']>[number]

/** Shows two-for-one offers; a single one is next to a banner. */
export function BogoItemsWidget({ row }: FeedRowProps) {
  const { width } = useWindowDimensions()
  const { debounce } = useDebounce()
  const offers = entriesOf(row.bogo_items)
  if (offers.length === 0) return null
  const renderTile = (offer: Offer, size: number) => (
    <OfferTile key={String(offer.id)} offer={offer} size={size} onPress={() => debounce(() => openOffer(offer, row))} />
  )
  return (
    <View>
      <RowTitle row={row} />
      <OffersBackground row={row}>
        {offers.length > 2 && <Strip>{offers.map(offer => renderTile(offer, width / 2.55))}</Strip>}
        {offers.length === 2 && <View style={styles.line}>{offers.map(offer => renderTile(offer, width / 2.55))}</View>}
        {offers.length === 1 && (
          <View style={styles.line}>
            <Image
              source={row.banner || Images.bogo_banner_placeholder}
              placeholder={Images.bogo_banner_placeholder}
              contentFit="contain"
              style={{ width: width / 2.2, height: ((width / 2.2) * 165) / 412 }}
            />
            {renderTile(offers[0], width / 2.76)}
          </View>
        )}
      </OffersBackground>
    </View>
  )
}

/** Opens the wizard with the items of this row only, not with the whole section. */
function openOffer(offer: Offer, row: FeedRow) {
  const { menuFeedResponse: menu } = getAppState()
  // The section's screen waits for the menu.
  if (!menu) return openMenuSection({ sectionId: offer.sectionId, sectionName: row.title })
  const [section, ...others] = getSectionById(offer.sectionId, menu)
  const items = entriesOf(row.bogo_items).flatMap(({ id }) => section?.items?.find(item => sameId(item.id, id)) ?? [])
  const item = items.find(({ id }) => sameId(id, offer.id))
  if (item) openBogoWizard(item, [{ ...section, items }, ...others])
  else showToast('Out of Stock')
}

function OffersBackground({ row, children }: FeedRowProps & { children: ReactNode }) {
  const { bgImage, gradientStartColor, gradientEndColor } = row
  const start = gradientStartColor || gradientEndColor || '#211716'
  return (
    <LinearGradient colors={[start, gradientEndColor || start]} style={styles.background}>
      {Boolean(bgImage) && <Image source={bgImage} contentFit="cover" style={StyleSheet.absoluteFill} />}
      {children}
    </LinearGradient>
  )
}

function OfferTile({ offer, size, onPress }: { offer: Offer; size: number; onPress: () => void }) {
  const name = useAppState(state => getMenuItemById(offer, state.menuFeedResponse)?.itemName ?? '')
  return (
    <PressableOpacity accessibilityLabel={`Order Now ${name}`.trim()} onPress={onPress} style={{ width: size }}>
      <Image
        source={offer.image || Images.monochrome}
        placeholder={Images.monochrome}
        contentFit="cover"
        style={[styles.image, { height: size }]}
      />
      <LinearGradient colors={gradientColors} locations={[0.3, 1]} style={styles.bar}>
        <AppText style={styles.barText}>Order Now</AppText>
      </LinearGradient>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  background: { marginHorizontal: 15, paddingVertical: 15, borderRadius: 15, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around' },
  image: {
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: Colors.gradientCtaColorLight,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: Colors.white,
  },
  bar: { paddingVertical: 9, borderBottomLeftRadius: 10, borderBottomRightRadius: 10 },
  barText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 13, color: onBrandColor, textAlign: 'center' },
})
