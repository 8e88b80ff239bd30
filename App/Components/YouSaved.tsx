import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../config/brand'
import { Image } from '../platform/Image'
import { Colors } from '../theme/Colors'
import { Images } from '../theme/Images'
import { AppText } from './AppText'

export const YouSaved = ({ amount, style }: { amount: string | number; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.strip, style]}>
    <Image source={Images.savings_ic} style={styles.icon} />
    <AppText style={styles.text}>{`You saved ${rupeeSymbol}${amount} on this order`}</AppText>
  </View>
)

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 10,
    backgroundColor: Colors.cashback_bg,
  },
  icon: { width: 20, height: 20 },
  text: { flexShrink: 1, fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.green_new },
})
