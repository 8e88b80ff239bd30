import type { ScrollView } from 'react-native'

/** Always true, because on phones invisible movements cost nothing. */
export const isInViewport = (_view: ScrollView | null): boolean => true
