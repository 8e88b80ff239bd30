/*
 * Shows a feed row's YouTube video with a line of text and a button below it. That whole line,
 * button included, depends on the row having a valid title.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { VideoEmbed } from '../../platform/VideoEmbed'
import type { FeedRow } from '../../records/feed'
import { extractYoutubeVideoId, isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { AppText } from '../AppText'
import { ShimmerBlock } from '../states/ShimmerBlock'
import { GradientButton } from './GradientButton'

/** Shows a video that plays by itself. Only the button can be pressed. */
export function VideoBanner({ row, onPress }: { row: FeedRow; onPress: () => void }) {
  // The card's side margins take 20, which gives the video's width. The placeholder has margins of
  // 9 besides, hence 38. Its height of 200 + 18 nearly equals the video's 220, so the card hardly
  // jumps when they swap.
  const { width } = useWindowDimensions()
  // The player is mounted from the start with height 0, because it has to load before it can call
  // onReady. Rendering it only when ready would leave the placeholder up for good.
  const [isReady, setIsReady] = useState(false)
  // The player is rendered only if an id is found in the row's banner.
  const videoId = extractYoutubeVideoId(row.banner ?? '')
  return (
    <View style={styles.card}>
      {!isReady && <ShimmerBlock style={[styles.placeholder, { width: width - 38 }]} />}
      {videoId && (
        <VideoEmbed
          videoId={videoId}
          onReady={() => setIsReady(true)}
          style={[styles.video, { width: width - 20, height: isReady ? 220 : 0 }]}
        />
      )}
      {isValidVal(row.title) && (
        <View style={styles.line}>
          <View style={styles.texts}>
            <AppText style={styles.title}>{row.title}</AppText>
            {isValidVal(row.description) && <AppText style={styles.text}>{row.description}</AppText>}
          </View>
          <GradientButton text={row.cta_name || 'Order Now'} onPress={onPress} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { ...Helpers.elevatedCard, marginHorizontal: 10, borderRadius: 10, backgroundColor: Colors.white },
  placeholder: { height: 200, margin: 9, borderRadius: 10 },
  video: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  texts: { flex: 1, gap: 3 },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  text: { fontSize: 13, color: Colors.grey2 },
})
