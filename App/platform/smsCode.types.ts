/**
 * Waits for the text message with a code, and hands over its text, or one that begins with "Timeout Error" when the
 * phone gives up. Returns how to stop waiting. Where messages can't be read, nothing comes.
 */
export type OnCodeMessage = (listener: (text: string) => void) => () => void
