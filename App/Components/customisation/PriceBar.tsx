import { StyleSheet, View } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { AppText } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { ctaStyles } from '../buttons/ctaLook'

type PriceBarProps = {
  text: string
  /** What the cart will ask for one unit as it is chosen now */
  price: number
  isDisabled?: boolean
  onPress: () => void
}

/** The foot of a choice sheet: the price, and the way on. */
export const PriceBar = ({ text, price, isDisabled, onPress }: PriceBarProps) => (
  <View style={[ctaStyles.panel, styles.bar]}>
    <AppText accessibilityLabel={`Total ${rupeeSymbol} ${price}`} aria-live="polite" style={styles.price}>
      {`${rupeeSymbol} ${price}`}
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
