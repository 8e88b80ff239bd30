import { phoneOs } from './phoneOs'
import type { OnCodeMessage } from './smsCode.types'

export const onCodeMessage: OnCodeMessage = listener => {
  // iPhones offer the code above the keyboard. Loading the package there would already fail.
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
