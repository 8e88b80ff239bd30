import { StyleSheet, View } from 'react-native'
import { AnnouncedText } from '../../../Components/AnnouncedText'
import { AppText } from '../../../Components/AppText'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import { failureText } from '../../../platform/failureText'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'

/** Shown where running orders would be, if the server's reply about the customer was lost. */
export function PersonalDataFailure({ onRetry }: { onRetry: () => void }) {
  // Guests have no orders.
  const text = useAppState(state => (state.isLoggedIn ? 'Your orders could not be loaded' : undefined))
  return (
    <View style={[Helpers.elevatedCard, styles.card]}>
      <AnnouncedText style={styles.text}>{failureText(text)}</AnnouncedText>
      <PressableOpacity hitSlop={12} onPress={onRetry}>
        <AppText style={styles.link}>Try Again</AppText>
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    marginHorizontal: 15,
    padding: 15,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  text: { flex: 1, fontSize: 14 },
  link: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: Colors.appColor },
})
