import { ScrollView, StyleSheet, View } from 'react-native'
import { BusinessData } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

export const AboutUsScreen = () => (
  <ScrollView style={styles.screen} contentContainerStyle={styles.page}>
    <View style={styles.band}>
      <Image
        source={Images.logo}
        accessibilityLabel={BusinessData.DISPLAY_NAME}
        contentFit="contain"
        style={styles.logo}
      />
    </View>
  </ScrollView>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  page: { paddingBottom: 150 },
  band: { height: 220, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.appColor },
  logo: { width: 200, height: 200 },
})
