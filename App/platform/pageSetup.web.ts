import { Image } from 'expo-image'
import { InteractionManager } from 'react-native'

// Lists draw their further rows "after interactions". Without a limit that waits until the browser is idle, which a
// slow phone never is while anything moves on the page: the list would end after its first rows.
InteractionManager.setDeadline(16)

// Screen readers read out the file's name of a picture without a text. Most of ours stand beside the words they mean.
Object.assign(Image, { defaultProps: { accessibilityLabel: '' } })
