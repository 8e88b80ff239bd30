import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Config } from '../../config/serviceUrls'
import { Image } from '../../platform/Image'
import type { FeaturedTile } from '../../records/feed'
import { openMenuSection } from '../../services/menu/openMenuSection'
import { useDebounce } from '../../services/timing/useDebounce'
import { PressableOpacity } from '../PressableOpacity'

/** Shows images that open menu categories: two or three fill the width, more scroll sideways. */
export function HeaderFeaturedTiles({ tiles }: { tiles: FeaturedTile[] }) {
  const { width } = useWindowDimensions()
  const { debounce } = useDebounce()
  const size = tiles.length === 2 ? width / 2 - 25 : width / 3 - 20
  const images = tiles.map(({ image = '', slug, name }, index) => (
    <PressableOpacity
      key={index}
      accessibilityLabel={name}
      onPress={() => debounce(() => openMenuSection({ slug, sectionName: name }))}
    >
      <Image
        source={image.includes('http') ? image : Config.STATIC_IMG_URL + image}
        contentFit="contain"
        style={[styles.tile, { width: size, height: size }]}
      />
    </PressableOpacity>
  ))
  if (tiles.length <= 3) return <View style={styles.row}>{images}</View>
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {images}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 15 },
  strip: { gap: 10, paddingHorizontal: 15 },
  tile: { borderRadius: 10 },
})
