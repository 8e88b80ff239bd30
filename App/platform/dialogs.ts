import { Alert } from 'react-native'
import { isOpened, onForeground } from './appLifecycle'
import type { Dialogs } from './dialogs.types'
import { arePressesBlocked, blockPresses, forgetPress } from './blockPresses'

export const showDialog: Dialogs['showDialog'] = (title, text, buttons, cancelable = false) => {
  // iPhones never show a dialog that was opened in the background.
  if (!isOpened()) {
    const stop = onForeground(() => {
      stop()
      showDialog(title, text, buttons, cancelable)
    })
    return
  }
  blockPresses()
  // Changes of the page below must not block the dialog's buttons.
  forgetPress()
  const styled = buttons.map((button, index) => ({
    text: button.text,
    style: index === 0 && buttons.length > 1 ? ('cancel' as const) : ('default' as const),
    onPress() {
      // The system closes its dialog after any press. If this one came too early to be an answer, ask again.
      if (arePressesBlocked()) return showDialog(title, text, buttons, cancelable)
      forgetPress()
      blockPresses()
      button.onPress?.()
    },
  }))
  Alert.alert(title, text, styled, { cancelable })
}

export const onDialog: Dialogs['onDialog'] = () => () => {}
