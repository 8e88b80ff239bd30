/** The first button changes nothing, such as "Cancel". */
export type DialogButton = { text: string; onPress?: () => void }
export type Dialog = { title: string; text: string; buttons: DialogButton[]; cancelable: boolean }

export type Dialogs = {
  /** Only a `cancelable` dialog also closes without a button. */
  showDialog(title: string, text: string, buttons: DialogButton[], cancelable?: boolean): void
  /** Calls the listener for each dialog that the app must render itself. Phones have their own dialogs. */
  onDialog(listener: (dialog: Dialog) => void): () => void
}
