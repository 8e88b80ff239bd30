/** The button that leaves things as they are comes first. */
export type DialogButton = { text: string; onPress?: () => void }
export type Dialog = { title: string; text: string; buttons: DialogButton[]; cancelable: boolean }

export type Dialogs = {
  /** Asks in a dialog. Only a `cancelable` one also closes without an answer. */
  showDialog(title: string, text: string, buttons: DialogButton[], cancelable?: boolean): void
  /** Called for each dialog that the app has to draw itself: in browsers, phones have their own. */
  onDialog(listener: (dialog: Dialog) => void): () => void
}
