import { StyleSheet, View } from 'react-native'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'

/** Replaces "Add" for a moment if the server says that the item is sold out. */
export const SoldOutNotice = ({ text = 'Item Out of Stock' }: { text?: string }) => (
  <View style={styles.notice}>
    <Image source={Images.ic_warning} style={styles.icon} />
    <AppText style={styles.text}>{text}</AppText>
  </View>
)

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: 8,
    paddingVertical: 7,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.lightOragne,
    backgroundColor: '#ffe5cf',
  },
  icon: { width: 14, height: 14 },
  text: { fontSize: 11 },
})
