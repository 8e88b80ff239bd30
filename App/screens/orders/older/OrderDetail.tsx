import { StyleSheet, View } from 'react-native'
import { Colors } from '../../../theme/Colors'

/** Shows two empty boxes as a placeholder for an order. */
export const OrderDetail = () => (
  <View style={styles.screen}>
    <View style={[styles.half, styles.upper]} />
    <View style={[styles.half, styles.lower]} />
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  half: { width: '90%', marginLeft: '5%', marginBottom: '2%', borderRadius: 10 },
  upper: { height: '40%', backgroundColor: 'red' },
  lower: { height: '20%', backgroundColor: 'blue' },
})
