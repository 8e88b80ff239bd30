/** Either the code that the platform exchanges for the customer's record, or why there is none. */
export type TruecallerResult = {
  authorizationCode?: string
  codeVerifier?: string
  /** "ERROR_TYPE_USER_DENIED" when the customer said no. */
  error?: string
}

export type Truecaller = {
  isTruecallerUsable(): Promise<boolean>
  /** Asks the customer, in the Truecaller app, to confirm the phone's number. */
  signInWithTruecaller(): Promise<TruecallerResult>
}
