import { type TextProps, View, type ViewProps } from 'react-native'
import { isBrowser } from '../platform/phoneOs'
import { AppText } from './AppText'
import { PressableOpacity, type PressableOpacityProps } from './PressableOpacity'

/**
 * A card that can be pressed anywhere, and has buttons in it. Screen readers and keyboards skip the card, because they
 * couldn't reach its buttons: one of these must do the same, such as `CardTitle`.
 */
export const PressableCard = (props: PressableOpacityProps) => (
  <PressableOpacity role={undefined} accessible={false} focusable={false} {...props} />
)

type CardTitleProps = Omit<TextProps, 'accessibilityLabel'> & {
  /** What screen readers say instead of the text */
  name?: string
  onPress: () => void
}

/** The heading of a card, and a button that opens it. */
export const CardTitle = ({ name, onPress, ...textProps }: CardTitleProps) => (
  <View role="heading" {...belowPageTitle}>
    <PressableOpacity
      // Phones know only one role of an element.
      accessibilityRole={isBrowser ? 'button' : 'header'}
      accessibilityLabel={name}
      accessibilityHint="Opens the details"
      onPress={onPress}
    >
      <AppText {...textProps} />
    </PressableOpacity>
  </View>
)

/** Only browsers know levels. */
const belowPageTitle = { 'aria-level': 2 } as ViewProps
