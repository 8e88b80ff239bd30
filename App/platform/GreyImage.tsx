import { type ImageStyle, StyleSheet, View } from 'react-native'
import { Image, type ImageProps } from './Image'
import { isBrowser, phoneOs } from './phoneOs'

type GreyImageProps = ImageProps & { grey: boolean }

/** A picture that can lose its colours. */
export function GreyImage({ grey, style, ...picture }: GreyImageProps) {
  if (!grey) return <Image {...picture} style={style} />
  if (isBrowser || phoneOs() === 'android') return <Image {...picture} style={[style, colourless]} />
  // iPhones have no such filter: the picture's own shape, laid over it in grey, takes the colours away.
  return (
    <View style={[style, styles.together]}>
      <Image {...picture} style={styles.layer} />
      <View style={[styles.layer, styles.withoutColours]}>
        <Image {...picture} accessible={false} tintColor="#808080" style={styles.layer} />
      </View>
    </View>
  )
}

// Pictures take a filter like any view, but their type does not name it.
const colourless = { filter: 'grayscale(1)' } as ImageStyle
const styles = StyleSheet.create({
  together: { isolation: 'isolate', overflow: 'hidden' },
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  withoutColours: { mixBlendMode: 'saturation' },
})
