import { Share } from 'react-native'
import type { ShareSheet } from './shareSheet.types'

/** Android ignores `url`, so the message must contain the link. */
export const share: ShareSheet = async ({ title, message, url }) => {
  try {
    const { action } = await Share.share({ title, message, url }, { subject: title, dialogTitle: title })
    return action !== Share.dismissedAction
  } catch {
    return false
  }
}
