import type { Dialog, Dialogs } from './dialogs.types'

const listeners = new Set<(dialog: Dialog) => void>()

export const showDialog: Dialogs['showDialog'] = (title, text, buttons, cancelable = false) => {
  for (const listener of listeners) listener({ title, text, buttons, cancelable })
}

export const onDialog: Dialogs['onDialog'] = listener => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
