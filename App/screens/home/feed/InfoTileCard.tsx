import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { ListHeader } from '../../../Components/ListHeader'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import type { InfoTile } from '../../../records/feed'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import { entriesOf } from './feedLayout'
import { type FeedRowProps, Strip } from './FeedRowParts'

/** Shows the outlet's safety measures, with a button for the details. */
export function InfoTilesRow({ row }: FeedRowProps) {
  const tiles = entriesOf(row.safety_measure)
  if (tiles.length === 0) return null
  return (
    <View>
      <ListHeader
        title={row.title}
        icon={row.icons}
        enableKnowMore
        onClick={() => NavigationService.navigate(Screens.SafetyMeasures, { safetyMeasuresData: row })}
      />
      <Strip>
        {tiles.map((tile, index) => (
          <InfoTileCard key={String(tile.id ?? index)} item={tile} />
        ))}
      </Strip>
    </View>
  )
}

const InfoTileCard = ({ item }: { item: InfoTile }) => (
  <View style={[Helpers.elevatedCard, styles.card]}>
    <Image source={item.image} contentFit="cover" style={styles.image} />
    <View style={styles.texts}>
      <AppText style={styles.title}>{item.title}</AppText>
      <AppText numberOfLines={5} style={styles.text}>
        {item.description}
      </AppText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  card: {
    width: 300,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  image: { width: 70, height: 70, borderRadius: 8 },
  texts: { flex: 1, gap: 3 },
  title: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16, color: Colors.green_material },
  text: { fontSize: 13, lineHeight: 18, color: Colors.black },
})
