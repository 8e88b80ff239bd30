/** The server's field names, and the repeated password */
export const emptySignUp = {
  email: '',
  first_name: '',
  last_name: '',
  phone: '',
  password: '',
  confirmation: '',
  refered_by: '',
}
export type SignUpForm = typeof emptySignUp

/** Returns an empty text if the form is complete. */
export function checkSignUp({ email, first_name, phone, password, confirmation }: SignUpForm): string {
  if (!email) return 'Please enter email address'
  if (!first_name) return 'Please enter first name'
  if (!phone) return 'Please enter phone number'
  if (!password) return 'Please enter password'
  if (!confirmation) return 'Please enter confirm password'
  return password === confirmation ? '' : 'Passwords do not match'
}
