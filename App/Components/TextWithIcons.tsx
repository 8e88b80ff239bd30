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

/** A text of ours with its emoji drawn as signs: not every system has pictures for them. */
export const TextWithIcons = ({ children, style }: { children: string; style: StyleProp<TextStyle> }) => (
  <AppText style={style}>
    {children
      .split(emoji)
      .map((part, index) =>
        emojiIcons[part] ? <Icon key={index} name={emojiIcons[part]} size={17} color={Colors.orange} /> : part,
      )}
  </AppText>
)
