/** Returns what is wrong with a car number; empty if it is valid. */
export function checkCarNumber(text: string): string {
  if (!text) return 'Please enter car number'
  return /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(text) ? 'Special Characters are not allowed' : ''
}
