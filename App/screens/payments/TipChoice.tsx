import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { BoxedField } from '../../Components/inputs/BoxedField'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { useHasLargeText } from '../../Components/useHasLargeText'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { BillLine } from './BillLine'
import type { BillTip, TipOption } from './useBillTip'
import { inRupees } from '../../services/texts/commonUtils'

/** Offers fixed tips and one of any amount. */
export const TipChoice = ({ tip }: { tip: BillTip }) => (
  <>
    <BillLine label="Add Tip" amount={inRupees(tip.amount)} />
    <View style={[styles.row, styles.options]}>
      {tip.options.map(option => (
        <Option
          key={option.id}
          option={option}
          isChosen={option.id === tip.chosen?.id}
          onPress={() => tip.choose(option)}
        />
      ))}
    </View>
    {tip.isCustom && (
      <View style={styles.row}>
        <AppText style={styles.text}>{rupeeSymbol}</AppText>
        <View style={styles.fill}>
          <BoxedField
            placeholder="Enter Tip Amount"
            keyboardType="number-pad"
            returnKeyType="done"
            value={tip.typed}
            onChangeText={tip.type}
          />
        </View>
      </View>
    )}
    {tip.chosen && (
      <PressableOpacity hitSlop={8} style={styles.clear} onPress={tip.clear}>
        <Image source={Images.cancel_ic_new} contentFit="contain" style={styles.icon} />
        <AppText style={styles.clearText}>Clear Tip Amount</AppText>
      </PressableOpacity>
    )}
  </>
)

type OptionProps = { option: TipOption; isChosen: boolean; onPress: () => void }

function Option({ option, isChosen, onPress }: OptionProps) {
  const hasLargeText = useHasLargeText()
  return (
    <PressableOpacity
      aria-selected={isChosen}
      style={[styles.option, hasLargeText && styles.wideOption, isChosen && styles.chosen]}
      onPress={onPress}
    >
      {option.isRecommended && <AppText style={styles.recommended}>Most Tipped</AppText>}
      <AppText style={styles.text}>{option.displayValue}</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  options: { flexWrap: 'wrap' },
  fill: { flex: 1 },
  option: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.separator_color,
  },
  wideOption: { flexBasis: '40%' },
  chosen: { borderColor: Colors.tipBorder, backgroundColor: Colors.tipBg },
  recommended: { fontSize: 10.5, color: Colors.tipText },
  text: { fontSize: 14.5, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  clear: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6 },
  icon: { width: 18, height: 18 },
  clearText: { fontSize: 13.5, textDecorationLine: 'underline', color: Colors.grey2 },
})
