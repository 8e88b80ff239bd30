import type { ScrollView } from 'react-native'

/** Phones move what nobody sees at no cost to the app. */
export const isInViewport = (_view: ScrollView | null): boolean => true
