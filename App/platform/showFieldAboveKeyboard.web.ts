/** Nothing to do: browsers scroll to the focused field. */
export const showFieldAboveKeyboard = () => () => {}
