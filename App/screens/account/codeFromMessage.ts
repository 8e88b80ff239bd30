/** Returns undefined if the text has no six digits, or if the phone has stopped waiting for the message. */
export function codeFromMessage(text: string): string | undefined {
  return text.startsWith('Timeout Error') ? undefined : /\d{6}/.exec(text)?.[0]
}
