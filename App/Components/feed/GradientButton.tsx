import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { AppText } from '../AppText'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { PressableOpacity } from '../PressableOpacity'

type GradientButtonProps = { text: string; isPill?: boolean; onPress: () => void }

/** Shows a small button for cards and sheets, as wide as its text. */
export const GradientButton = ({ text, isPill = false, onPress }: GradientButtonProps) => (
  <PressableOpacity hitSlop={8} onPress={onPress}>
    <LinearGradient colors={gradientColors} style={[styles.body, isPill && styles.pill]}>
      <AppText style={styles.text}>{text}</AppText>
    </LinearGradient>
  </PressableOpacity>
)

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingHorizontal: 16, paddingVertical: 9, borderRadius: 10 },
  pill: { paddingHorizontal: 14, paddingVertical: 6, borderRadius: 20 },
  text: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: onBrandColor },
})
