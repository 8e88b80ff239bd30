import type { ViewStyle } from 'react-native'

/**
 * For the rows of long lists: browsers then skip the invisible ones while scrolling. The margin leaves room for
 * shadows.
 */
export const paintContainment = { contain: 'paint', overflowClipMargin: 16 } as ViewStyle
