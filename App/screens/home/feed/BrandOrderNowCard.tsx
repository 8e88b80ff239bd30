import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { BusinessData, FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import { openMenu } from '../../../services/menu/openMenu'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

export function BrandOrderNowCard() {
  const { debounce } = useDebounce()
  const isWide = useWindowDimensions().width > 370
  const imageSize = isWide ? 107 : 95
  return (
    <PressableOpacity onPress={() => debounce(openMenu)} style={styles.container}>
      <LinearGradient colors={background} style={styles.card}>
        <AppText style={styles.name}>{BusinessData.DISPLAY_NAME}</AppText>
        <AppText style={styles.line}>Premium Vuzezu & Burger</AppText>
        <View style={styles.order}>
          <AppText style={styles.orderText}>Order Now</AppText>
          <Icon name="arrow-right" size={isWide ? 17 : 16} color={Colors.ctaColor} />
        </View>
      </LinearGradient>
      <Image
        source={Images.fun_fact_img}
        contentFit="contain"
        style={[styles.image, { width: imageSize, height: imageSize }]}
      />
    </PressableOpacity>
  )
}

const background = [Colors.appColorFadeXl, Colors.appColorFadeXl, Colors.homeBg] as const
const styles = StyleSheet.create({
  container: { marginTop: 20, marginHorizontal: 18, marginBottom: 40 },
  card: { gap: 5, padding: 15, paddingRight: 120, borderWidth: 1, borderRadius: 10, borderColor: Colors.lightGrey },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18, color: Colors.appColor },
  line: { fontSize: 16, color: Colors.appColor },
  order: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  orderText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 18, color: Colors.ctaColor },
  image: { position: 'absolute', right: 10, bottom: -45 },
})
