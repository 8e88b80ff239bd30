import { Alert } from 'react-native'
import type { Dialogs } from './dialogs.types'

export const showDialog: Dialogs['showDialog'] = (title, text, buttons, cancelable = false) => {
  const styled = buttons.map((button, index) => ({
    ...button,
    style: index === 0 && buttons.length > 1 ? ('cancel' as const) : ('default' as const),
  }))
  Alert.alert(title, text, styled, { cancelable })
}

export const onDialog: Dialogs['onDialog'] = () => () => {}
