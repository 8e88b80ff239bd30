import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import type { OutletRating } from '../../records/menu'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { FeedHeaderSection, type FeedHeaderSectionProps } from './FeedHeaderSection'
import { HomeHeader } from './HomeHeader'
import { OffersCarousel } from './OffersCarousel'
import type { Offer } from './offerTexts'

type MenuHeaderSectionProps = {
  isMenu: true
  /** Leaves out the background, for the copy that slides in over the scrolled menu and has its own */
  animatedMenuHeader?: boolean
  /** The outlet has a header image, which the menu shows above. */
  menuWithHeader?: boolean
  lightTheme?: boolean
  promosList?: Offer[] | null
  reviewData?: OutletRating
  onRatingClick?: () => void
}

/** Shows the header of the home feed or, with `isMenu`, that of the menu. */
export const HomeHeaderSection = (props: MenuHeaderSectionProps | (FeedHeaderSectionProps & { isMenu?: false })) =>
  props.isMenu ? <MenuHeaderSection {...props} /> : <FeedHeaderSection {...props} />

function MenuHeaderSection(props: MenuHeaderSectionProps) {
  const { animatedMenuHeader, menuWithHeader, lightTheme, promosList, reviewData, onRatingClick } = props
  const hasOffers = Boolean(promosList?.length)
  const content = (
    <>
      <HomeHeader
        isMenu
        lightTheme={menuWithHeader || lightTheme}
        reviewData={reviewData}
        onRatingClick={onRatingClick}
      />
      {hasOffers && <OffersCarousel promosList={promosList!} source="menu" />}
    </>
  )
  if (animatedMenuHeader) return <View>{content}</View>
  const end = hasOffers ? Colors.white : Colors.gradientCtaColorLight
  const colors = menuWithHeader ? ([Colors.white, Colors.white] as const) : ([Colors.appColor, end] as const)
  return (
    <LinearGradient colors={colors} locations={[0.28, 0.6]} style={styles.background}>
      {content}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  background: { ...Helpers.elevatedCard, paddingBottom: 10, borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
})
