import type { View } from 'react-native'

/** Use it as the `ref` of a copy, so that the Tab key only reaches the original. On phones `aria-hidden` is enough. */
export const removeFromTabOrder: ((view: View | null) => void) | undefined = undefined
