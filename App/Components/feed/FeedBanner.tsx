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
  /** The row of the feed, or the header's record */
  parentItem: FeedRow
  /** The one of the row's banners that this is */
  item?: BannerEntry
  /** Address of the picture or, for "lottie", of the animation */
  src?: string
  title?: string | null
  desc?: string | null
  promo?: string | null
  /** An animated header: the animation, how high it is, and how far the header has opened for it */
  bannerLottie?: AnimationViewProps['source'] | null
  lottieHeight?: number
  heightValue?: Animated.Value
}

/** A banner of the feed. It only has a size: the row that it stands in keeps it off its neighbours. */
export function FeedBanner(props: FeedBannerProps) {
  const { type, parentItem, item, title, desc, promo } = props
  // A banner among others acts for itself, any other for its row.
  const record = item && parentItem.items_banners?.length ? item : parentItem
  const { press, showsPromo, closePromo } = useBannerAction({ record, type, promo })
  return (
    <>
      {type === 'video' ? (
        <VideoBanner row={parentItem} onPress={press} />
      ) : (
        <PressableOpacity
          role="button"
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

/** The ratio comes from the record, or from the loaded image if the record has none. */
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
      // A picture without any height would never be fetched, and one made to fit a single point would lose its shape.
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
