/** Not needed: phones move the focus of their screen readers to a new screen. */
export const ScreenFocus = () => null
