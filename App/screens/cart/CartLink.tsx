import { StyleSheet } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { cartStyles } from './cartStyles'

/** Shows "Select" or "Change" at the end of a row. `about` completes it for screen readers. */
export const CartLink = ({ text, about, onPress }: { text: string; about: string; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={`${text} ${about}`} hitSlop={14} style={styles.link} onPress={onPress}>
    <AppText style={cartStyles.link}>{text}</AppText>
  </PressableOpacity>
)

const styles = StyleSheet.create({ link: { marginLeft: 'auto' } })
