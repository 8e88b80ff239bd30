/*
 * Draws one page of a story as a card fixed inside the screen. The page's type is looked up in a
 * table of flags, and the flagged parts (picture, video, three texts) are laid over the card's
 * background. Picture and video also need their own field on the page; without it the bare card
 * remains. The pause flag reaches the video alone.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import { VideoView } from '../../../platform/VideoView'
import type { StoryPage } from '../../../records/feed'
import { wholeNumber } from '../../../records/readers'
import { Colors } from '../../../theme/Colors'

/** What a page shows, by `pageType`. Other types show a plain card. */
const contents = new Map([
  [1, { image: true }],
  [2, { video: true }],
  [3, { texts: true }],
  [4, { image: true, texts: true }],
  [5, { video: true, texts: true }],
])
type Content = { image?: boolean; video?: boolean; texts?: boolean }

export function StoryPageView({ page, isPaused }: { page: StoryPage | undefined; isPaused: boolean }) {
  const { width, height } = useWindowDimensions()
  const { image, video, texts }: Content = contents.get(wholeNumber(page?.pageType)) ?? {}
  // With `||` an empty colour falls back to black as well, just like a missing page.
  const backgroundColor = page?.background_color || Colors.black
  // The picture leaves room for the card's margins: a window width of 360 gives 340 by 620, since
  // 360 * 16 / 9 is 640.
  return (
    <View style={[styles.card, { top: height > 770 ? 70 : 50, backgroundColor }]}>
      {image && page?.image && (
        <Image
          source={page.image}
          contentFit="cover"
          priority="high"
          style={[styles.image, { width: width - 20, height: (width * 16) / 9 - 20 }]}
        />
      )}
      {video && page?.video && <VideoView uri={page.video} paused={isPaused} style={StyleSheet.absoluteFill} />}
      {texts && (
        <View style={styles.texts}>
          {[page?.textHeader, page?.textBody, page?.textFooter].map((text, line) => (
            <AppText
              key={line}
              role={line === 0 ? 'heading' : undefined}
              style={[styles.text, { color: page?.font_color || Colors.white }]}
            >
              {text}
            </AppText>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * All three texts are rendered even when one is missing, so space-between keeps the body in the
 * middle.
 */
const styles = StyleSheet.create({
  card: { position: 'absolute', left: 10, right: 10, bottom: 10, borderRadius: 10, overflow: 'hidden' },
  image: { borderRadius: 10 },
  texts: { ...StyleSheet.absoluteFill, justifyContent: 'space-between', padding: 20 },
  text: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16, textAlign: 'center' },
})
