import { memo } from 'react'
import { View } from 'react-native'

/** Keeps the end of a list clear of a bar that is fixed at the bottom. */
export const Spacer = memo(function Spacer({ height }: { height?: number }) {
  return <View style={{ width: '100%', height: height || 200 }} />
})
