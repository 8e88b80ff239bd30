/** What is wrong with a car's number; empty text when it will do. */
export function checkCarNumber(text: string): string {
  if (!text) return 'Please enter car number'
  return /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(text) ? 'Special Characters are not allowed' : ''
}
