import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Image } from '../../../platform/Image'
import type { FeedRow } from '../../../records/feed'
import { sameId } from '../../../records/readers'
import { isUrlLottie } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import type { FeedRowProps } from './FeedRowParts'

/** Shows sections, collections or items in the festive style: below an image, on the row's own colours. */
export function ExploreMenuWidget({ row, children }: FeedRowProps & { children: ReactNode }) {
  const width = useWindowDimensions().width - 30
  const isFullWidth = sameId(row.viewType, 2)
  return (
    <LinearGradient
      colors={backgroundColors(row)}
      locations={[0, 0.3, 0.5]}
      style={[styles.block, isFullWidth && styles.fullWidth]}
    >
      {Boolean(row.bgImage) && !isUrlLottie(row.bgImage) && (
        <Image
          source={row.bgImage}
          placeholder={Images.default_widget_banner}
          contentFit="contain"
          style={[styles.image, { width, height: width / 3 }]}
        />
      )}
      <View style={styles.content}>{children}</View>
    </LinearGradient>
  )
}

function backgroundColors({ gradientStartColor, gradientEndColor }: FeedRow) {
  const start = gradientStartColor || gradientEndColor || Colors.homeBg
  return [start, start, gradientEndColor || start] as const
}

const styles = StyleSheet.create({
  block: { marginHorizontal: 15, borderRadius: 15, overflow: 'hidden' },
  fullWidth: { marginHorizontal: 0, marginBottom: -10 },
  image: { alignSelf: 'center', marginBottom: -15, borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  content: { paddingVertical: 15 },
})
