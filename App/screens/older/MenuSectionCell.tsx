import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { AutoHeightImage } from '../../Components/AutoHeightImage'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { UPDATE_SCROLL_SECTION_ID } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { MenuSectionEntry } from '../../records/menu'
import { isOn, type Loose } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { toAbsoluteUrl } from './areaFeed'

type MenuSectionCellProps = {
  item: MenuSectionEntry
  /** How many cells fit next to each other: "3" or "2" */
  rowElement?: string
  /** "merchant" shows the name in black. */
  type?: string
  /** The screen's own parameters. Without them, a press doesn't open the section. */
  props?: object
  feedFlow?: Loose
  onItemClick?: (item: MenuSectionEntry) => void
}

/** Shows a menu section in a grid, with its image above its name. */
export function MenuSectionCell({ item, rowElement, type, props, feedFlow, onItemClick }: MenuSectionCellProps) {
  const window = useWindowDimensions()
  const [loaded, setLoaded] = useState(false)
  const width = rowElement === '2' ? window.width / 2 - 22 : window.width / 3 - 20

  function press() {
    if (!props) return onItemClick?.(item)
    dispatchAction({ type: UPDATE_SCROLL_SECTION_ID, scrollSectionId: item.id })
    const route = isOn(feedFlow) ? Screens.MenuCategoryList : Screens.ExploreMenuSectionsScreen
    const { id: sectionId, sectionName } = item
    NavigationService.navigate(route, { comingfrom: 'menusection', sectionId, sectionName })
  }
  return (
    <PressableOpacity onPress={press} style={[styles.cell, { width }]}>
      <View style={styles.image}>
        {item.image && (
          <AutoHeightImage
            source={toAbsoluteUrl(item.image, Config.STATIC_IMG_URL)}
            style={{ width }}
            onLoad={() => setLoaded(true)}
          />
        )}
        {!loaded && <AutoHeightImage placeholder style={[{ width }, item.image ? styles.placeholder : undefined]} />}
      </View>
      <View style={[styles.name, rowElement === '3' && styles.tallName]}>
        <AppText style={[styles.text, type === 'merchant' && styles.merchant]}>{item.sectionName}</AppText>
      </View>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  cell: { backgroundColor: Colors.white },
  image: { minHeight: 100, justifyContent: 'center' },
  placeholder: { position: 'absolute', top: 0 },
  name: { minHeight: 20, justifyContent: 'center' },
  tallName: { minHeight: 35 },
  text: { fontSize: 15, textAlign: 'center', color: Colors.text_color },
  merchant: { color: Colors.black },
})
