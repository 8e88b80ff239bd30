import { StyleSheet, View } from 'react-native'
import { Image } from '../platform/Image'
import { AppText } from './AppText'
import { CtaButton } from './CtaButton'
import { FONT_STYLE } from '../config/brand'
import { Images } from '../theme/Images'

/** In the place of what has not come */
export const LoadFailure = ({ title = 'Something went wrong!', onRetry }: { title?: string; onRetry: () => void }) => (
  <View style={styles.centred}>
    <Image source={Images.nodata} contentFit="contain" style={styles.picture} />
    <AppText style={styles.title}>{title}</AppText>
    <View style={styles.button}>
      <CtaButton text="Try Again" onClick={onRetry} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingVertical: 20 },
  picture: { width: 150, height: 150 },
  title: { fontSize: 17, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  button: { width: 180 },
})
