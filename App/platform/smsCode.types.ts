/**
 * Calls the listener with a text message that contains a code, or with "Timeout Error" if the phone stops waiting.
 * Returns a function that stops this. Some devices never report messages.
 */
export type OnCodeMessage = (listener: (text: string) => void) => () => void
