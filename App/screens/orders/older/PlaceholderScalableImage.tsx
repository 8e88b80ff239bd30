import type { ImageStyle, StyleProp } from 'react-native'
import { AutoHeightImage } from '../../../Components/AutoHeightImage'

type PlaceholderScalableImageProps = {
  width: number
  /** An address, or one of `Images` */
  source?: string | number
  resizeMode?: string
  /** Only the placeholder wears it. */
  style?: StyleProp<ImageStyle>
  onLoad?: () => void
  /** Stands the app's own picture in for `source`. */
  placeholder?: boolean
  defaultBannerImage?: boolean
  borderRadius?: number
}

/** A picture as wide as it is told and as high as its proportions ask. */
export function PlaceholderScalableImage(props: PlaceholderScalableImageProps) {
  const { width, style, placeholder, borderRadius, source, ...picture } = props
  return (
    <AutoHeightImage
      {...picture}
      source={source}
      isLocalImage={typeof source === 'number' && !placeholder}
      placeholder={placeholder}
      style={[placeholder ? style : { borderRadius }, { width }]}
    />
  )
}
