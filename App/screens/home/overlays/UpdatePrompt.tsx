import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { onBrandColor } from '../../../Components/buttons/ctaLook'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { BusinessData, FONT_STYLE } from '../../../config/brand'
import { openStorePage } from '../../../platform/outsideLinks'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { ModalCard } from './ModalCard'

/** Blocks the app until the customer installs the version that the server requires. */
export function UpdatePrompt({ version }: { version?: string }) {
  const { debounce } = useDebounce()
  return (
    <ModalCard label="New update available">
      <Heading style={styles.title}>NEW UPDATE AVAILABLE</Heading>
      <View style={styles.news}>
        <Icon name="star" size={20} color={Colors.star_yellow} />
        <AppText style={styles.newsText}>WHAT'S NEW</AppText>
        <AppText style={styles.version}>{`v${version ?? ''}`}</AppText>
      </View>
      <AppText style={styles.text}>
        {`We update the app regularly so we can make it better for you. Get the latest version for the new features. This version includes several bug fixes and performance improvements. Thank you for using ${BusinessData.DISPLAY_NAME}.`}
      </AppText>
      <PressableOpacity onPress={() => debounce(openStorePage)} style={styles.button}>
        <AppText style={styles.buttonText}>UPDATE</AppText>
      </PressableOpacity>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18, textAlign: 'center' },
  news: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 20 },
  newsText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15 },
  version: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15, color: Colors.appColor },
  text: { marginVertical: 15, fontSize: 14, lineHeight: 21, color: Colors.grey2 },
  button: { padding: 14, borderRadius: 12, backgroundColor: Colors.appColor },
  buttonText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15, color: onBrandColor, textAlign: 'center' },
})
