import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Heading } from '../../Components/AppText'
import { MenuSearchRow } from '../../Components/menu/MenuSearchRow'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import type { Loose } from '../../records/readers'
import { SCREEN_COLLECTIONS_SCRN } from '../../services/analytics/analyticsConstants'
import { useAsyncData } from '../../services/api/useAsyncData'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { CategoryItems } from './CategoryItems'
import { itemRows } from './categoryRows'
import { CartFloat } from './MenuFloats'
import { requestCollection } from './sectionRequests'

export function CollectionsListScreen({ route }: ScreenProps<'CollectionsListScreen'>) {
  const { collectionId, collectionName = '' } = route.params ?? {}
  const collection = useCollection(collectionId)
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <Image source={backgroundImage} contentFit="cover" style={StyleSheet.absoluteFill} />
        <Toolbar type="explore menu" hideSearch onBackPress={NavigationService.goBack} />
        <Heading style={styles.title}>{collectionName.toUpperCase()}</Heading>
        <MenuSearchRow onBrand />
      </View>
      <CategoryItems category={collection} rowsOf={itemRows} screenName={SCREEN_COLLECTIONS_SCRN} />
      {!collection.isLoading && <CartFloat cartOptions={{ cantGoBack: true, showCart: true }} />}
    </View>
  )
}

const backgroundImage = lightAppColor ? Images.collections_header_bg : Images.collections_header_bg_light

/** Returns the collection's items as a section. */
function useCollection(id: Loose) {
  const { content: items = [], ...loadState } = useAsyncData(() => requestCollection(id))
  const sections = useMemo(() => (items.length > 0 ? [{ sectionId: id, items }] : []), [id, items])
  return { sections, ...loadState }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    zIndex: 1,
    paddingBottom: 14,
    overflow: 'hidden',
    backgroundColor: Colors.appColor,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    ...Helpers.elevatedCard,
  },
  title: {
    marginTop: 6,
    paddingHorizontal: 16,
    fontSize: 22,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: lightAppColor ? Colors.blackFade : Colors.white,
    textShadowColor: 'rgba(0,0,0,0.3)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
})
