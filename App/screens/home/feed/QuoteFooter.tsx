import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { entriesOf } from './feedLayout'
import type { FeedRowProps } from './FeedRowParts'

/** Shows a random quote about food, a new one each time the feed opens. */
export function QuoteFooter({ row }: FeedRowProps) {
  const { width } = useWindowDimensions()
  const [randomPick] = useState(Math.random)
  const quotes = entriesOf(row.quotes)
  if (quotes.length === 0) return null
  return (
    <View style={styles.column}>
      <AppText style={styles.quote}>{quotes[Math.floor(randomPick * quotes.length)].quotes}</AppText>
      <Image
        source={Images.divider_ic}
        contentFit="contain"
        style={{ width: width - 20, height: 0.2125 * width - 20 }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', marginTop: 30, marginBottom: -30 },
  quote: {
    paddingHorizontal: 20,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 18,
    lineHeight: 26,
    color: Colors.text_color_grey,
    textAlign: 'center',
  },
})
