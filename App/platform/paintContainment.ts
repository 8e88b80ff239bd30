import type { ViewStyle } from 'react-native'

/** Phones draw each view by itself anyway. */
export const paintContainment: ViewStyle = {}
