/** The six-digit code in a text message; undefined when there is none, or the phone has stopped waiting for one. */
export function codeFromMessage(text: string): string | undefined {
  return text.startsWith('Timeout Error') ? undefined : /\d{6}/.exec(text)?.[0]
}
