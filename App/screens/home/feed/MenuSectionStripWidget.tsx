import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { Config } from '../../../config/serviceUrls'
import { createStore, useStore } from '../../../core/store'
import { Image } from '../../../platform/Image'
import { openMenuSection } from '../../../services/menu/openMenuSection'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { entriesOf } from './feedLayout'
import { type FeedRowProps, Strip } from './FeedRowParts'

/** Height divided by width of the section images. The first image that loads sets it for all. */
const imageRatio = createStore<{ ratio?: number }>({})
function storeRatio(ratio: number) {
  if (imageRatio.state.ratio === undefined) imageRatio.set({ ratio: ratio })
}

/** Shows a wide image, with sections as tall cards below. */
export function MenuSectionStripWidget({ row }: FeedRowProps) {
  const { width } = useWindowDimensions()
  const ratio = useStore(imageRatio, state => state.ratio) ?? 79 / 55
  const sections = entriesOf(row.items_section)
  if (sections.length === 0) return null
  const card = { width: width / 3.6, height: (width / 3.6) * ratio }
  return (
    <View style={styles.row}>
      <Image
        source={row.bgImage}
        placeholder={Images.default_banner}
        contentFit="contain"
        style={{ width, height: (width * 7) / 18 }}
      />
      <Strip>
        {sections.map(({ id, sectionName, secondary_image }) => (
          <PressableOpacity
            key={String(id)}
            accessibilityLabel={sectionName}
            onPress={() => openMenuSection({ sectionId: id, sectionName, isPriceSlashView: true })}
            style={styles.card}
          >
            <Image
              source={secondary_image ? Config.STATIC_IMG_URL + secondary_image : Images.monochrome}
              placeholder={Images.monochrome}
              contentFit="contain"
              onLoad={({ source }) => secondary_image && storeRatio(source.height / source.width)}
              style={card}
            />
          </PressableOpacity>
        ))}
      </Strip>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { gap: 10, paddingTop: 10 },
  card: {
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: Colors.white,
    boxShadow: '0 2px 5px rgba(0, 0, 0, 0.2)',
  },
})
