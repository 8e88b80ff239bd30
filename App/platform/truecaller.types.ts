/** The code that the server exchanges for the customer's record, or the reason why there is none */
export type TruecallerResult = {
  authorizationCode?: string
  codeVerifier?: string
  /** "ERROR_TYPE_USER_DENIED" if the customer has refused */
  error?: string
}

export type Truecaller = {
  isTruecallerUsable(): Promise<boolean>
  /** Asks the customer in the Truecaller app to confirm the phone's number. */
  signInWithTruecaller(): Promise<TruecallerResult>
}
