import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { Image } from '../../platform/Image'
import { hasImage } from '../../records/menu'
import { fullItemName } from '../../services/menu/menuFeedUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { useWideImages, wideImageHeight } from '../menu/ItemImage'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { PriceBar } from './PriceBar'
import { SheetItemHeader } from './SheetItemHeader'
import type { OptionsSheetProps } from './sheets.types'
import { maxSheetHeight, sheetStyles } from './sheetStyles'

type Props = OptionsSheetProps & {
  isDetailView?: boolean
  price: number
  isDisabled?: boolean
  onAddPress: () => void
  children: ReactNode
}

/** Shows an item and its options in a sheet. */
export function OptionsSheet({ menuItem, isDetailView, showSheet, onClose, children, ...bar }: Props) {
  const { height } = useWindowDimensions()
  const itemName = useAppState(state => fullItemName(menuItem, state.menuFeedResponse))
  return (
    <BottomSheetWrapper showSheet={showSheet} isItemWidget onClose={onClose}>
      <ScrollView stickyHeaderIndices={[0]} style={[sheetStyles.toppingContainer, maxSheetHeight(height)]}>
        <SheetItemHeader menuItem={{ ...menuItem, itemName }} />
        {!isDetailView && hasImage(menuItem) && <SheetImage file={menuItem.image} />}
        {menuItem.description && <AppText style={styles.description}>{menuItem.description}</AppText>}
        {children}
        <View style={styles.end} />
      </ScrollView>
      <View style={styles.bar}>
        <PriceBar text="Add item(s)" price={bar.price} isDisabled={bar.isDisabled} onPress={bar.onAddPress} />
      </View>
    </BottomSheetWrapper>
  )
}

function SheetImage({ file }: { file: string }) {
  const { width } = useWindowDimensions()
  const isWide = useWideImages()
  return (
    <Image
      source={Config.STATIC_IMG_URL + file}
      placeholder={Images.monochrome}
      placeholderContentFit="contain"
      contentFit="cover"
      style={{ width, height: isWide ? wideImageHeight(width) : width }}
    />
  )
}

const styles = StyleSheet.create({
  description: { padding: 15, fontSize: 14, lineHeight: 20, color: Colors.grey2, backgroundColor: Colors.light_gray },
  // Keeps the last row above the bar.
  end: { height: 140 },
  bar: { position: 'absolute', right: 0, bottom: 0, left: 0 },
})
