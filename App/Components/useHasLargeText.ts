import { useWindowDimensions } from 'react-native'

/** Returns true if the customer's phone shows text so large that short texts no longer fit side by side. */
export const useHasLargeText = () => useWindowDimensions().fontScale > 1.3
