/** Not needed on phones, which hide the screens below a dialog from screen readers. */
export const FocusTrap = () => null
