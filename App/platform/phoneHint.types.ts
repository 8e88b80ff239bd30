/** Lets the customer pick one of the phone's own numbers; null when there is none to pick. It may never answer. */
export type PhoneNumberHint = () => Promise<string | null>
