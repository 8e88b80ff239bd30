/*
 * The props that the phone and browser versions of `VideoView` share.
 */
import type { StyleProp, ViewStyle } from 'react-native'

export type VideoViewProps = { uri: string; paused?: boolean; style?: StyleProp<ViewStyle> }
