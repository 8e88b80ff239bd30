/** Phones keep their screen readers inside an open dialog themselves. */
export const DialogFocus = () => null
