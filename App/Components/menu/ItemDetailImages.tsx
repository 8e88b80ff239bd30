import { LinearGradient } from 'expo-linear-gradient'
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useAppState } from '../../core/AppContext'
import { hasImage, isSoldOut, type MenuItem } from '../../records/menu'
import { isUnavailable } from '../../services/menu/itemAvailability'
import { PagedCarousel } from '../PagedCarousel'
import { PageDots } from '../PageDots'
import { ItemImage, useWideImages, wideImageHeight } from './ItemImage'

type ItemDetailImageProps = { item: MenuItem; isSlashView?: boolean; onLoad?: () => void }

/** Shows the image above an item's details, in grey if the item is sold out. */
export function ItemDetailImage({
  item,
  isSlashView,
  onLoad,
  isOff = isSoldOut(item),
}: ItemDetailImageProps & { isOff?: boolean }) {
  const { width } = useWindowDimensions()
  const isWide = useWideImages()
  return (
    <View style={styles.frame}>
      <ItemImage
        item={item}
        grey={isOff}
        fit={isOff ? 'contain' : 'cover'}
        onLoad={onLoad}
        style={{ width, height: isWide && isSlashView ? wideImageHeight(width) : width }}
      />
    </View>
  )
}

/** Shows all images of an item, one at a time. They are grey even if only the stock has run out. */
export function ItemDetailImages({ item, onLoad, isSlashView }: ItemDetailImageProps) {
  const [page, setPage] = useState(0)
  const isOff = useAppState(state => isUnavailable(item, state.currentStoreData))
  const look = { isSlashView, isOff }
  const files = [item.image, ...(item.secondaryImages ?? '').split(',')].filter(image => hasImage({ image }))
  if (files.length < 2) return <ItemDetailImage item={{ ...item, image: files[0] }} onLoad={onLoad} {...look} />
  return (
    <View>
      <PagedCarousel isDisplayOnly onPageChange={setPage}>
        {files.map((image, index) => (
          <ItemDetailImage key={image} item={{ ...item, image }} onLoad={index ? undefined : onLoad} {...look} />
        ))}
      </PagedCarousel>
      <LinearGradient colors={['transparent', 'rgba(0,0,0,0.25)']} style={styles.dots}>
        <PageDots count={files.length} page={page} />
      </LinearGradient>
    </View>
  )
}

const styles = StyleSheet.create({
  dots: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingTop: 24,
    paddingBottom: 10,
    pointerEvents: 'none',
  },
  frame: { alignItems: 'center', overflow: 'hidden' },
})
