import { type ImageStyle, StyleSheet, View } from 'react-native'
import { Image, type ImageProps } from './Image'
import { isBrowser, phoneOs } from './phoneOs'

type GreyImageProps = ImageProps & { isGrey: boolean }

export function GreyImage({ isGrey, style, ...imageProps }: GreyImageProps) {
  if (!isGrey) return <Image {...imageProps} style={style} />
  if (isBrowser || phoneOs() === 'android') return <Image {...imageProps} style={[style, greyscale]} />
  // iPhones have no greyscale filter. A grey copy with the blend mode "saturation" removes the colours.
  return (
    <View style={[style, styles.blendGroup]}>
      <Image {...imageProps} style={styles.layer} />
      <View style={[styles.layer, styles.saturationLayer]}>
        <Image {...imageProps} accessible={false} tintColor="#808080" style={styles.layer} />
      </View>
    </View>
  )
}

// Images accept `filter` like all views, but their type lacks it.
const greyscale = { filter: 'grayscale(1)' } as ImageStyle
const styles = StyleSheet.create({
  blendGroup: { isolation: 'isolate', overflow: 'hidden' },
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  saturationLayer: { mixBlendMode: 'saturation' },
})
