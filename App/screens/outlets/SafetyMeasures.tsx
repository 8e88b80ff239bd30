import { useEffect } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { AutoHeightImage } from '../../Components/AutoHeightImage'
import { PagedCarousel } from '../../Components/PagedCarousel'
import { PageHeader } from '../../Components/toolbar/PageHeader'
import { FONT_STYLE } from '../../config/brand'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import type { InfoTile } from '../../records/feed'
import { Colors } from '../../theme/Colors'

/** Shows how the brand keeps its guests safe. */
export function SafetyMeasures({ route }: ScreenProps<'SafetyMeasures'>) {
  const row = route.params?.safetyMeasuresData
  const { width } = useWindowDimensions()
  useEffect(() => {
    if (!row) NavigationService.goBack()
  }, [row])
  if (!row) return null
  const { safety_images: images = [], safety_measure: measures = [] } = row
  return (
    <View style={styles.screen}>
      <PageHeader title="Safety Measures" />
      <ScrollView contentContainerStyle={styles.body}>
        {images.length > 0 && (
          <PagedCarousel isDisplayOnly>
            {images.map(({ imagePath }, page) => (
              <AutoHeightImage key={page} source={imagePath} style={{ width }} />
            ))}
          </PagedCarousel>
        )}
        {measures.map((measure, index) => (
          <Measure key={String(measure.id ?? index)} measure={measure} />
        ))}
      </ScrollView>
    </View>
  )
}

const Measure = ({ measure: { image, title, description } }: { measure: InfoTile }) => (
  <View style={styles.card}>
    <Image source={image} contentFit="cover" style={styles.image} />
    <View style={styles.texts}>
      <AppText style={styles.title}>{title}</AppText>
      <AppText style={styles.description}>{description}</AppText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  body: { gap: 12, paddingBottom: 40 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    marginHorizontal: 12,
    padding: 14,
    borderRadius: 16,
    backgroundColor: Colors.white,
  },
  image: { width: 70, height: 70, borderRadius: 10 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 18, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.green_material },
  description: { fontSize: 16, lineHeight: 22, color: Colors.gray_text },
})
