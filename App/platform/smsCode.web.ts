import type { OnCodeMessage } from './smsCode.types'

/** Only some browsers on Android read codes; elsewhere the keyboard offers them. */
export const onCodeMessage: OnCodeMessage = listener => {
  const abortController = new AbortController()
  if ('OTPCredential' in globalThis)
    navigator.credentials
      .get({ otp: { transport: ['sms'] }, signal: abortController.signal } as CredentialRequestOptions)
      .then(credential => {
        const { code } = (credential ?? {}) as { code?: string }
        if (code && !abortController.signal.aborted) listener(code)
      })
      // Refused, or no longer wanted: the code is typed.
      .catch(() => {})
  return () => abortController.abort()
}
