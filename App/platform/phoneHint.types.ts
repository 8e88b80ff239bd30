/** Lets the customer pick one of the phone's own numbers. Returns null if there is none; may never resolve. */
export type PhoneNumberHint = () => Promise<string | null>
