import type { StyleProp, ViewStyle } from 'react-native'

export type VideoViewProps = { uri: string; style?: StyleProp<ViewStyle> }
