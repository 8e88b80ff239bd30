import type { ViewStyle } from 'react-native'

/**
 * For the rows of long lists. A browser then passes over those that can't be seen, instead of drawing them with every
 * step of the finger. A shadow may reach out of its row a little.
 */
export const paintContainment = { contain: 'paint', overflowClipMargin: 16 } as ViewStyle
