import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { cartStyles } from './cartStyles'

/** "Select" or "Change" at the end of a row; what it is about, only screen readers need to be told. */
export const CartLink = ({ text, about, onPress }: { text: string; about: string; onPress: () => void }) => (
  <PressableOpacity role="button" accessibilityLabel={`${text} ${about}`} hitSlop={14} onPress={onPress}>
    <AppText style={cartStyles.link}>{text}</AppText>
  </PressableOpacity>
)
