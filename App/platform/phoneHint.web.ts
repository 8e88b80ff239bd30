import type { PhoneNumberHint } from './phoneHint.types'

export const phoneNumberHint: PhoneNumberHint = async () => null
