import { phoneOs } from './phoneOs'
import type { OnCodeMessage } from './smsCode.types'

export const onCodeMessage: OnCodeMessage = listener => {
  // iPhones suggest the code above the keyboard, and the package can't be loaded there.
  if (phoneOs() !== 'android') return () => {}
  let isStopped = false
  const listening = import('react-native-otp-verify')
    .then(({ startOtpListener }) => startOtpListener(text => !isStopped && listener(text)))
    .catch(() => undefined)
  return () => {
    isStopped = true
    void listening.then(subscription => subscription?.remove())
  }
}
