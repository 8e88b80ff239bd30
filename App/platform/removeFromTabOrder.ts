import type { View } from 'react-native'

/** As the `ref` of what is seen twice: keys find the other one. Phones ask `aria-hidden` for that. */
export const removeFromTabOrder: ((view: View | null) => void) | undefined = undefined
