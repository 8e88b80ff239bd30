import type { StyleProp, TextStyle } from 'react-native'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { Icon, type IconName } from './Icon'

const emojiIcons: Record<string, IconName> = {
  '☹️': 'smiley-sad',
  '😑': 'smiley-meh',
  '🙂': 'smiley',
  '😃': 'smiley-happy',
  '😍': 'heart',
  '🥳': 'confetti',
  '🎉': 'confetti',
}
const emoji = new RegExp(`(${Object.keys(emojiIcons).join('|')})`)

/** Replaces the emoji of our own texts with icons: some systems have no images for them. */
export const TextWithIcons = ({ children, style }: { children: string; style: StyleProp<TextStyle> }) => (
  <AppText style={style}>
    {children
      .split(emoji)
      .map((part, index) =>
        emojiIcons[part] ? <Icon key={index} name={emojiIcons[part]} size={17} color={Colors.orange} /> : part,
      )}
  </AppText>
)
