import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { MENU_IMG_TYPE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { isSoldOut, type MenuItem } from '../../records/menu'
import { sameId } from '../../records/readers'
import { ItemPicture } from './ItemPicture'

type ItemPicturesProps = { item: MenuItem; isSlashView?: boolean; onLoad?: () => void }

/** The picture over an item's details */
export function ItemPictures({ item, isSlashView, onLoad }: ItemPicturesProps) {
  const { width } = useWindowDimensions()
  const isWide = useAppState(({ currentStoreData: outlet }) =>
    sameId((outlet || {}).image_layout, MENU_IMG_TYPE.RECTANGLE),
  )
  // Stock that has run out is told below; only a dish that is off the menu loses its colours.
  const isOff = isSoldOut(item)
  return (
    <View style={styles.frame}>
      <ItemPicture
        item={item}
        grey={isOff}
        fit={isOff ? 'contain' : 'cover'}
        onLoad={onLoad}
        style={{ width, height: isWide && isSlashView ? width * 0.5126953125 : width }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', overflow: 'hidden', borderTopLeftRadius: 20, borderTopRightRadius: 20 },
})
