import type { ImageStyle, StyleProp } from 'react-native'
import { AutoHeightImage } from '../../../Components/AutoHeightImage'

type PlaceholderScalableImageProps = {
  width: number
  /** A URL, or one of `Images` */
  source?: string | number
  resizeMode?: string
  /** Applies only to the placeholder. */
  style?: StyleProp<ImageStyle>
  onLoad?: () => void
  /** Shows the app's own image in place of `source`. */
  placeholder?: boolean
  defaultBannerImage?: boolean
  borderRadius?: number
}

/** Shows an image with the given width, and the height that fits its proportions. */
export function PlaceholderScalableImage(props: PlaceholderScalableImageProps) {
  const { width, style, placeholder, borderRadius, source, ...image } = props
  return (
    <AutoHeightImage
      {...image}
      source={source}
      isLocalImage={typeof source === 'number' && !placeholder}
      placeholder={placeholder}
      style={[placeholder ? style : { borderRadius }, { width }]}
    />
  )
}
