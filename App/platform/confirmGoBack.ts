/*
 * Asks before going back; without `stay`, "No" has no handler.
 */
import { showDialog } from './dialogs'

export const confirmGoBack = (goBack: () => void, stay?: () => void) =>
  showDialog('Hold on!', 'Are you sure you want to go back?', [
    { text: 'No', onPress: stay },
    { text: 'Yes', onPress: goBack },
  ])
