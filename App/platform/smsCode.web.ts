import type { OnCodeMessage } from './smsCode.types'

/** Only some browsers on Android read codes. Elsewhere the keyboard suggests them. */
export const onCodeMessage: OnCodeMessage = listener => {
  const abortController = new AbortController()
  if ('OTPCredential' in globalThis)
    navigator.credentials
      .get({ otp: { transport: ['sms'] }, signal: abortController.signal } as CredentialRequestOptions)
      .then(credential => {
        const { code } = (credential ?? {}) as { code?: string }
        if (code && !abortController.signal.aborted) listener(code)
      })
      // Reading was refused or stopped: the customer types the code.
      .catch(() => {})
  return () => abortController.abort()
}
