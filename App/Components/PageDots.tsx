import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { Colors } from '../theme/Colors'

export function PageDots({ count, page }: { count: number; page: number }) {
  const [animatedPage] = useState(() => new Animated.Value(page))
  useEffect(() => {
    // The native driver can't animate sizes and colours.
    const change = Animated.timing(animatedPage, { toValue: page, duration: 200, useNativeDriver: false })
    change.start()
    return () => change.stop()
  }, [animatedPage, page])
  if (count < 2) return null

  const pages = Array.from({ length: count }, (_, index) => index)
  return (
    <View aria-hidden style={styles.row}>
      {pages.map(dot => {
        const interpolate = <Value extends string | number>(look: (current: number) => Value) =>
          animatedPage.interpolate({ inputRange: pages, outputRange: pages.map(look) as number[] | string[] })
        const size = interpolate(current => dotSize(dot, current, count))
        return (
          <Animated.View
            key={dot}
            style={{
              width: size,
              height: size,
              borderRadius: 5,
              marginHorizontal: interpolate(current => (dotSize(dot, current, count) ? 3 : 0)),
              opacity: interpolate(current => (dot === current ? 1 : 0.5)),
              backgroundColor: interpolate(current => (dot === current ? Colors.appColor : Colors.text_color_grey)),
            }}
          />
        )
      })}
    </View>
  )
}

/** Beside the current dot there is one of full size. On each side, two more shrink, and the rest are hidden. */
export function dotSize(dot: number, current: number, count: number): number {
  if (dot === current) return 10
  const firstFull = Math.min(current, count - 2)
  const distance = Math.max(firstFull - dot, dot - (firstFull + 1), 0)
  return [8, 6, 4][distance] ?? 0
}

const styles = StyleSheet.create({
  row: { height: 10, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
})
