import { memo } from 'react'
import { View } from 'react-native'

/** Goes to the end of a list, so that a bar at the bottom of the screen doesn't cover the last row. */
export const Spacer = memo(function Spacer({ height }: { height?: number }) {
  return <View style={{ width: '100%', height: height || 200 }} />
})
