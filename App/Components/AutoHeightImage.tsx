import { useState } from 'react'
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native'
import { Image, type ImageContentFit } from '../platform/Image'
import { imageSource } from '../platform/imageSource'
import { Images } from '../theme/Images'

const contentFits = new Map<string | undefined, ImageContentFit>([
  ['contain', 'contain'],
  ['stretch', 'fill'],
  ['center', 'scale-down'],
])

type AutoHeightImageProps = {
  /** The address of a picture; with `isLocalImage`, one of `Images` */
  source?: string | number
  /** Its `width` decides the height, unless there is one. */
  style?: StyleProp<ImageStyle>
  /** "contain", "stretch" or "center"; anything else covers. */
  resizeMode?: string
  /** Stands the app's own picture in for `source`. */
  placeholder?: boolean
  defaultBannerImage?: boolean
  isBlogBannerImage?: boolean
  customEventBanner?: boolean
  isLocalImage?: boolean
  onLoad?: () => void
}

/** A picture at the given width and, once it has loaded, the height of its own proportions. */
export function AutoHeightImage({ source, style, resizeMode, placeholder, onLoad, ...kind }: AutoHeightImageProps) {
  const { defaultBannerImage, isBlogBannerImage, customEventBanner, isLocalImage } = kind
  const [heightRatio, setHeightRatio] = useState<number>()
  const { width, height } = StyleSheet.flatten(style) ?? {}

  function placeholderHeight() {
    if (defaultBannerImage) return 223
    if (isBlogBannerImage) return 126
    return customEventBanner ? 322 : 107
  }
  function shownSource() {
    if (isLocalImage) return source
    if (placeholder) return defaultBannerImage || isBlogBannerImage ? Images.default_banner : Images.monochrome
    return imageSource(source as string)
  }
  function autoHeight() {
    if (!heightRatio) return { height: placeholderHeight() }
    return typeof width === 'number' ? { height: width * heightRatio } : { aspectRatio: 1 / heightRatio }
  }
  return (
    <Image
      source={shownSource()}
      contentFit={contentFits.get(resizeMode) ?? 'cover'}
      priority="normal"
      onLoad={event => {
        setHeightRatio(event.source.height / event.source.width)
        onLoad?.()
      }}
      style={[style, !height && autoHeight()]}
    />
  )
}
