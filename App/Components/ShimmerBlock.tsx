import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { isBrowser } from '../platform/phoneOs'

const GREY = '#C8C8C8'
const BAND = '#B0B0B0'

/** A grey box in the place of content that still loads; once a second a band sweeps across it. */
export function ShimmerBlock({ style }: { style?: StyleProp<ViewStyle> }) {
  const [width, setWidth] = useState(0)
  const [sweep] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(sweep, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: !isBrowser }),
    )
    loop.start()
    return () => loop.stop()
  }, [sweep])

  const translateX = sweep.interpolate({ inputRange: [0, 1], outputRange: [-width, width] })
  return (
    <View style={[styles.block, style]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}>
        <LinearGradient colors={[GREY, BAND, GREY]} start={[0, 0]} end={[1, 0]} style={StyleSheet.absoluteFill} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({ block: { overflow: 'hidden', backgroundColor: GREY } })
