import { phoneOs } from './phoneOs'
import type { OnCodeMessage } from './smsCode.types'

export const onCodeMessage: OnCodeMessage = listener => {
  // iPhones offer the code above the keyboard. Loading the package there would already fail.
  if (phoneOs() !== 'android') return () => {}
  let stopped = false
  const listening = import('react-native-otp-verify')
    .then(({ startOtpListener }) => startOtpListener(text => !stopped && listener(text)))
    .catch(() => undefined)
  return () => {
    stopped = true
    void listening.then(subscription => subscription?.remove())
  }
}
