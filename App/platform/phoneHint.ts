import type { PhoneNumberHint } from './phoneHint.types'
import { phoneOs } from './phoneOs'

export const phoneNumberHint: PhoneNumberHint = async () => {
  // iPhones offer the number above the keyboard. Loading the package there would already fail.
  if (phoneOs() !== 'android') return null
  const { requestHint } = await import('react-native-otp-verify')
  return requestHint().catch(() => null)
}
