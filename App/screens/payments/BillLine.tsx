import { StyleSheet, type TextStyle, View } from 'react-native'
import { AppText } from '../../Components/AppText'

type BillLineProps = { label: string; amount: string; textStyle?: TextStyle }

export const BillLine = ({ label, amount, textStyle }: BillLineProps) => (
  <View style={styles.line}>
    <AppText style={[styles.text, textStyle]}>{label}</AppText>
    <AppText style={[styles.text, textStyle]}>{amount}</AppText>
  </View>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  text: { fontSize: 14.5 },
})
