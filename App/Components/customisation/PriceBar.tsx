import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { formatRupees } from '../../services/texts/commonUtils'
import { AppText } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { ctaStyles } from '../buttons/ctaLook'

type PriceBarProps = {
  text: string
  /** The price of one unit with the current choices, as the cart will calculate it */
  price: number
  isDisabled?: boolean
  onPress: () => void
}

/** Shows the price and the button at the bottom of a sheet. */
export const PriceBar = ({ text, price, isDisabled, onPress }: PriceBarProps) => (
  <View style={[ctaStyles.panel, styles.bar]}>
    <AppText accessibilityLabel={`Total ${formatRupees(price)}`} accessibilityLiveRegion="polite" style={styles.price}>
      {formatRupees(price)}
    </AppText>
    <View style={styles.button}>
      <CtaButton text={text} type={isDisabled ? 'disable' : undefined} onPress={isDisabled ? undefined : onPress} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  price: { minWidth: 90, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20 },
  button: { flex: 1 },
})
