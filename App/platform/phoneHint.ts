import type { PhoneNumberHint } from './phoneHint.types'
import { phoneOs } from './phoneOs'

export const phoneNumberHint: PhoneNumberHint = async () => {
  // iPhones suggest the number above the keyboard, and the package can't be loaded there.
  if (phoneOs() !== 'android') return null
  const { requestHint } = await import('react-native-otp-verify')
  return requestHint().catch(() => null)
}
