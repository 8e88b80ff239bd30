import { LinearGradient } from 'expo-linear-gradient'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { AutoHeightImage } from '../../../Components/AutoHeightImage'
import { ListHeader } from '../../../Components/ListHeader'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { Config } from '../../../config/serviceUrls'
import { NavigationService } from '../../../core/NavigationService'
import type { BlogEntry } from '../../../records/feed'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import { blogDateText } from './blogDate'
import { entriesOf } from './feedLayout'
import type { FeedRowProps } from './FeedRowParts'

export function BlogRow({ row }: FeedRowProps) {
  const articles = entriesOf(row.blog)
  if (articles.length === 0) return null
  return (
    <LinearGradient colors={[Colors.appColorFadeXl, Colors.white]} style={styles.block}>
      <ListHeader title="Blogs" titleColor={Colors.black_text} />
      <FlatList
        horizontal
        data={articles}
        keyExtractor={({ id }, index) => String(id ?? index)}
        renderItem={({ item }) => <BlogCard item={item} />}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      />
    </LinearGradient>
  )
}

function BlogCard({ item }: { item: BlogEntry }) {
  const { debounce } = useDebounce()
  const width = useWindowDimensions().width / 2 + 20
  const { id, header_img, firstName, lastName, activatedAt, title, slug } = item
  const date = activatedAt ? blogDateText(activatedAt) : ''
  const open = () => NavigationService.navigate(Screens.BlogScreen, { id, uploadTime: date || 'Today' })
  return (
    <PressableOpacity
      role="link"
      accessibilityLabel={title}
      onPress={() => debounce(open)}
      style={[Helpers.elevatedCard, styles.card, { width }]}
    >
      <AutoHeightImage
        source={Config.STATIC_IMG_URL + header_img}
        placeholder={!header_img}
        isBlogBannerImage
        style={[styles.image, { width }]}
      />
      <View style={styles.texts}>
        <View style={styles.byline}>
          {Boolean(firstName) && (
            <AppText style={styles.small}>{['By', firstName, lastName].filter(Boolean).join(' ')}</AppText>
          )}
          {Boolean(firstName && date) && <View style={styles.dot} />}
          {Boolean(date) && <AppText style={styles.small}>{date}</AppText>}
        </View>
        {Boolean(title) && <AppText style={styles.title}>{title}</AppText>}
        {Boolean(slug) && (
          <AppText numberOfLines={3} style={styles.small}>
            {slug}
          </AppText>
        )}
      </View>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  block: { marginTop: 20, paddingBottom: 20 },
  strip: { gap: 20, paddingHorizontal: 20, paddingVertical: 3 },
  card: { borderRadius: 10, backgroundColor: Colors.white },
  image: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  texts: { gap: 5, padding: 15 },
  byline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.grey3 },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15 },
  small: { fontSize: 12, lineHeight: 17, color: Colors.gray_text },
})
