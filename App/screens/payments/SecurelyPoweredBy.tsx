import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { Image, type ImageSource } from '../../platform/Image'
import { Colors } from '../../theme/Colors'

export const SecurelyPoweredBy = ({ logo }: { logo: ImageSource }) => (
  <View style={styles.powered}>
    <View style={styles.title}>
      <Icon name="lock" size={14} color={Colors.grey2} />
      <AppText style={styles.text}>Securely Powered By</AppText>
    </View>
    <Image source={logo} contentFit="contain" style={styles.logo} />
  </View>
)

const styles = StyleSheet.create({
  powered: { alignItems: 'center', gap: 6 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { fontSize: 12.5, lineHeight: 18, color: Colors.grey2 },
  logo: { width: 200, height: 30 },
})
