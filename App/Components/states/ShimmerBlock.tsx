import { LinearGradient } from 'expo-linear-gradient'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { LoopingAnimation } from '../../platform/LoopingAnimation'

const GREY = '#C8C8C8'
const BAND = '#B0B0B0'

export const ShimmerBlock = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.block, style]}>
    <LoopingAnimation motion="across" durationMs={1000} style={StyleSheet.absoluteFill}>
      <LinearGradient colors={[GREY, BAND, GREY]} start={[0, 0]} end={[1, 0]} style={StyleSheet.absoluteFill} />
    </LoopingAnimation>
  </View>
)

const styles = StyleSheet.create({ block: { overflow: 'hidden', backgroundColor: GREY } })
