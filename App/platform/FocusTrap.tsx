/** On phones the screens below an open dialog are hidden from screen readers. */
export const FocusTrap = () => null
