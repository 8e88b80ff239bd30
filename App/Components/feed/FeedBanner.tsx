import { useState } from 'react'
import { Animated, type ImageStyle, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AnimationView } from '../../platform/AnimationView'
import type { AnimationViewProps } from '../../platform/AnimationView.types'
import { Image } from '../../platform/Image'
import { imageSource } from '../../platform/imageSource'
import type { BannerEntry, FeedRow } from '../../records/feed'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { PressableOpacity } from '../PressableOpacity'
import { BannerPromoSheet } from './BannerPromoSheet'
import { type BannerPlace, bannerRatio, bannerWidth } from './bannerSizes'
import { useAnimationFile } from './useAnimationFile'
import { useBannerAction } from './useBannerAction'
import { VideoBanner } from './VideoBanner'

type FeedBannerProps = BannerPlace & {
  /** The feed's row that contains the banner, or the header's record */
  parentItem: FeedRow
  /** The banner's own record, if the row has a list of them */
  item?: BannerEntry
  /** URL of the image or, for "lottie", of the animation */
  src?: string
  title?: string | null
  desc?: string | null
  promo?: string | null
  /** For an animated header: the animation, its full height, and its current height while it opens */
  bannerLottie?: AnimationViewProps['source'] | null
  lottieHeight?: number
  heightValue?: Animated.Value
}

/** Shows a banner of the feed. The row around it sets the vertical spacing. */
export function FeedBanner(props: FeedBannerProps) {
  const { type, parentItem, item, title, desc, promo } = props
  // Only the banners of a list have actions of their own.
  const record = item && parentItem.items_banners?.length ? item : parentItem
  const { press, showsPromo, closePromo } = useBannerAction({ record, type, promo })
  return (
    <>
      {type === 'video' ? (
        <VideoBanner row={parentItem} onPress={press} />
      ) : (
        <PressableOpacity
          accessibilityLabel={[title, desc, record.title].find(isValidVal) ?? 'Offer'}
          pressedOpacity={0.8}
          onPress={press}
          style={styles.banner}
        >
          <BannerContent {...props} />
        </PressableOpacity>
      )}
      {showsPromo !== undefined && (
        <BannerPromoSheet showSheet={showsPromo} onClose={closePromo} title={title} desc={desc} promo={promo} />
      )}
    </>
  )
}

function BannerContent(props: FeedBannerProps) {
  if (props.heightValue) return <HeaderAnimation {...props} />
  return props.type === 'lottie' && props.source !== 'header' ? (
    <AnimatedBanner {...props} />
  ) : (
    <BannerImage {...props} />
  )
}

function HeaderAnimation({ heightValue, bannerLottie, lottieHeight }: FeedBannerProps) {
  const { width } = useWindowDimensions()
  return (
    <Animated.View style={[styles.clipped, { width, height: heightValue }]}>
      {bannerLottie && <AnimationView source={bannerLottie} loop cover style={{ width, height: lottieHeight }} />}
    </Animated.View>
  )
}

function AnimatedBanner({ src, parentItem }: FeedBannerProps) {
  const { width } = useWindowDimensions()
  const animation = useAnimationFile(src, parentItem)
  return (
    <View style={[styles.clipped, { width: width - 30, height: 76 }]}>
      {animation && <AnimationView source={animation} loop cover style={StyleSheet.absoluteFill} />}
    </View>
  )
}

/** Starts with the ratio from the record. Plain banners, and those without one, take the ratio of the loaded image. */
function BannerImage(props: FeedBannerProps) {
  const { type, source, src, parentItem, item } = props
  const width = bannerWidth(props, useWindowDimensions().width)
  const [ratio, setRatio] = useState(() => bannerRatio(parentItem, item))
  const height = ratio * width
  const isPlain = source !== 'header' && !type
  return (
    <Image
      source={isPlain ? imageSource(src) : src}
      priority={isPlain ? 'normal' : 'high'}
      placeholder={isPlain ? Images.default_banner : undefined}
      placeholderContentFit="cover"
      contentFit={type === 'spotlight' ? 'cover' : 'contain'}
      onLoad={({ source: image }) => {
        if (isPlain || !ratio) setRatio(image.height / image.width)
      }}
      // An image without a height is never fetched, hence the 1; and downscaling to that height would distort it.
      allowDownscaling={height > 0}
      style={[{ width, height: height || (isPlain ? 223 : 1) }, imageStyle(props)]}
    />
  )
}

function imageStyle({ source, type, subViewType, edgeToEdge }: FeedBannerProps): ImageStyle | undefined {
  if (source === 'header' || (type === 'spotlight' && edgeToEdge)) return undefined
  if (type === 'vertical') return styles.vertical
  return type === 'small' && subViewType ? styles.moreRounded : styles.rounded
}

const styles = StyleSheet.create({
  banner: { alignSelf: 'center' },
  clipped: { overflow: 'hidden' },
  rounded: { borderRadius: 8 },
  moreRounded: { borderRadius: 12 },
  vertical: { borderRadius: 8, backgroundColor: Colors.lightGrey },
})
