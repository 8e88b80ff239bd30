import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import type { NutritionFact, NutritionValue } from '../../records/menu'
import { type Loose, sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'

const COLLAPSED_COUNT = 5

/** Shows the first nutrition facts. "Show More" shows the others. */
export function NutritionFacts({ facts }: { facts: NutritionFact[] }) {
  const [isExpanded, setIsExpanded] = useState(false)
  const shown = isExpanded ? facts : facts.slice(0, COLLAPSED_COUNT)
  return (
    <View>
      {shown.map((fact, index) =>
        (fact.values?.length ? fact.values : [fact]).map((value, place) => (
          <FactRow key={`${index} ${place}`} flag={fact.display_flag} label={fact.label} value={value} />
        )),
      )}
      {facts.length > COLLAPSED_COUNT && (
        <PressableOpacity hitSlop={8} style={styles.more} onPress={() => setIsExpanded(!isExpanded)}>
          <AppText style={styles.moreText}>{isExpanded ? 'Show Less' : 'Show More'}</AppText>
        </PressableOpacity>
      )}
    </View>
  )
}

type FactRowProps = { flag: Loose; label?: string; value: NutritionValue }

function FactRow({ flag, label, value }: FactRowProps) {
  if (sameId(flag, 2))
    return (
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText style={styles.label}>{label}</AppText>
          <AppText style={styles.value}>{value.info}</AppText>
          {Boolean(value.remarks) && <AppText style={styles.remarks}>{value.remarks}</AppText>}
        </View>
      </View>
    )
  const [name, amount] = sameId(flag, 1)
    ? [label, `${value.amount ?? ''} ${value.unit ?? ''}`]
    : sameId(flag, 3)
      ? [value.label, value.value]
      : []
  if (name === undefined) return null
  return (
    <View style={styles.row}>
      <AppText style={[styles.label, styles.texts]}>{name}</AppText>
      <AppText style={styles.value}>{amount}</AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 11,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  texts: { flex: 1, gap: 3 },
  label: { fontSize: 14, fontFamily: FONT_STYLE.INTER_MEDIUM },
  value: { fontSize: 14, color: Colors.gray_text },
  remarks: { fontSize: 12, color: Colors.gray_text },
  more: { alignSelf: 'center', paddingTop: 12 },
  moreText: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
})
