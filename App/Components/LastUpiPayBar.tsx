import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../config/brand'
import { Image } from '../platform/Image'
import type { Loose } from '../records/readers'
import { getAppIconFromVpa, getAppNameFromVpa } from '../services/payments/upiApps'
import { useDebounce } from '../services/timing/useDebounce'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { ctaStyles, gradientColors, onBrandColor } from './buttons/ctaLook'
import { Icon } from './Icon'
import { PressableOpacity } from './PressableOpacity'

type LastUpiPayBarProps = {
  upiId?: string
  total: Loose
  /** Before the discount */
  slashAmount?: Loose
  /** For example a tip that is added to the total */
  note?: string
  onPay: () => void
  onChooseOther: () => void
}

/** Pays with the UPI app of last time, or opens all payment methods. */
export function LastUpiPayBar({ upiId, total, slashAmount, note, onPay, onChooseOther }: LastUpiPayBarProps) {
  const { debounce } = useDebounce()
  const name = `${getAppNameFromVpa(upiId)} UPI`
  return (
    <View style={[ctaStyles.panel, styles.bar]}>
      <PressableOpacity
        accessibilityLabel={`Pay using ${name}. Change`}
        style={styles.app}
        onPress={() => debounce(onChooseOther)}
      >
        <View style={styles.row}>
          <AppText style={styles.small}>PAY USING</AppText>
          <Icon name="chevron-up" size={13} color={Colors.grey2} />
        </View>
        <View style={styles.row}>
          <Image source={getAppIconFromVpa(upiId)} style={styles.icon} />
          <AppText numberOfLines={1} style={styles.name}>
            {name}
          </AppText>
        </View>
      </PressableOpacity>
      <PressableOpacity style={styles.pay} onPress={() => debounce(onPay)}>
        <LinearGradient colors={gradientColors} style={[ctaStyles.body, styles.button]}>
          <View>
            <View style={styles.row}>
              {slashAmount != null && <AppText style={styles.slashed}>{`${rupeeSymbol}${slashAmount}`}</AppText>}
              <AppText style={styles.text}>{`${rupeeSymbol}${total}`}</AppText>
            </View>
            {Boolean(note) && <AppText style={styles.note}>{note}</AppText>}
          </View>
          <AppText style={styles.text}>Pay Securely</AppText>
        </LinearGradient>
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  app: { flex: 7, gap: 4 },
  pay: { flex: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  small: { fontSize: 11, color: Colors.grey2 },
  icon: { width: 25, height: 25, borderRadius: 13 },
  name: { flexShrink: 1, fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  button: { justifyContent: 'space-between' },
  note: { fontSize: 11, color: onBrandColor },
  slashed: { fontSize: 12, textDecorationLine: 'line-through', color: onBrandColor },
  text: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD, color: onBrandColor },
})
