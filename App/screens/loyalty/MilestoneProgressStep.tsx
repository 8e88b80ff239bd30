import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { FONT_STYLE } from '../../config/brand'
import { GreyImage } from '../../platform/GreyImage'
import { type Loose, sameId } from '../../records/readers'
import type { MilestoneRecord, WalletData } from '../../records/reward'
import { levelProgress } from '../../services/loyalty/coinProgramme'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type MilestoneProgressStepProps = {
  level: MilestoneRecord
  isLast: boolean
  wallet: WalletData
  currentLevel: Loose
}

/** Shows a level on the progress bar, and the line to the next one. */
export function MilestoneProgressStep({ level, isLast, wallet, currentLevel }: MilestoneProgressStepProps) {
  const { isReached, filled } = levelProgress(level, wallet, currentLevel)
  return (
    <View style={styles.step}>
      {sameId(level.milestone_step, currentLevel) && (
        <View style={styles.bubbleFrame}>
          <AppText maxFontSizeMultiplier={1.3} style={styles.bubble}>
            You are here
          </AppText>
          <View style={styles.pointer} />
        </View>
      )}
      {!isLast && (
        <View style={styles.track}>
          <View style={[styles.fill, { width: `${filled}%` }]} />
        </View>
      )}
      <View style={[styles.mark, isReached && styles.reachedMark]}>
        {isValidVal(level.image) ? (
          <GreyImage
            isGrey={!isReached}
            source={level.image}
            placeholder={Images.monochrome}
            contentFit="cover"
            style={styles.image}
          />
        ) : (
          <AppText style={styles.number}>{level.milestone_step}</AppText>
        )}
      </View>
      <AppText numberOfLines={2} maxFontSizeMultiplier={1.3} style={[styles.title, isReached && styles.reachedTitle]}>
        {level.title}
      </AppText>
    </View>
  )
}

const MARK_SIZE = 34
const styles = StyleSheet.create({
  step: { flex: 1, alignItems: 'center' },
  // Wider than the level, because a second line of text in large letters would cover the image
  bubbleFrame: { position: 'absolute', top: -27, left: -25, right: -25, alignItems: 'center', zIndex: 1 },
  bubble: {
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 10.5,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.white,
    backgroundColor: Colors.green_new,
  },
  pointer: {
    borderLeftWidth: 5,
    borderRightWidth: 5,
    borderTopWidth: 5,
    borderLeftColor: Colors.transparent,
    borderRightColor: Colors.transparent,
    borderTopColor: Colors.green_new,
  },
  track: {
    position: 'absolute',
    top: MARK_SIZE / 2 - 2.5,
    left: '50%',
    width: '100%',
    height: 5,
    // The marks cover both ends of the track.
    paddingHorizontal: MARK_SIZE / 2,
    backgroundColor: Colors.separator_color,
  },
  fill: { height: 5, backgroundColor: Colors.green_new },
  mark: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    borderRadius: MARK_SIZE / 2,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderColor: Colors.white,
    backgroundColor: Colors.separator_color,
  },
  reachedMark: { borderColor: Colors.green_new, backgroundColor: Colors.paleYellow },
  image: { width: '100%', height: '100%' },
  number: { fontSize: 13, fontFamily: FONT_STYLE.INTER_BOLD },
  title: {
    marginTop: 5,
    paddingHorizontal: 3,
    fontSize: 11.5,
    lineHeight: 15,
    textAlign: 'center',
    color: Colors.gray_text,
  },
  reachedTitle: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.black_text },
})
