/*
 * Fills the space of an empty list with a picture, a message and optional children such as a
 * button. The picture is left out if the window is 400 high or less.
 */
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AnnouncedText } from '../AnnouncedText'

/**
 * `show` has no fixed type because only its truthiness counts: 0, null or undefined hide the view.
 */
type EmptyFeedViewProps = { show?: unknown; message?: string; children?: ReactNode }

export function EmptyFeedView({ show, message = '', children }: EmptyFeedViewProps) {
  // In browsers the window ends above the keyboard: on small phones only the text fits then.
  const hasRoom = useWindowDimensions().height > 400
  // Stays below `useWindowDimensions`, since React needs the same hooks in every render.
  if (!show) return null
  return (
    <View style={styles.container}>
      <View style={styles.column}>
        {hasRoom && <Image source={Images.nodata} contentFit="contain" style={styles.image} />}
        <AnnouncedText style={styles.message}>{message}</AnnouncedText>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, justifyContent: 'center', top: 50 },
  column: { marginBottom: 100 },
  image: { width: 200, height: 150, alignSelf: 'center' },
  message: { minHeight: 25, marginTop: 10, fontSize: 20, textAlign: 'center', color: Colors.text_color_grey },
})
