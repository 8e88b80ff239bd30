import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useRef, useState } from 'react'
import { Animated, PanResponder, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { isBrowser } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { Spinner } from '../states/Spinner'

type SwipeToCollectProps = {
  layoutWidth: number
  /** For the detail page, which has more space */
  isLarge?: boolean
  /** In percent of the whole way */
  swipeSuccessThreshold?: number
  isLoading: boolean
  /** Called once per swipe. The thumb stays at the end until `isLoading` is false again. */
  onSwipeSuccess: () => void
}

/** A slider instead of a button, so that a tap can't spend coins. */
export function SwipeToCollect(props: SwipeToCollectProps) {
  const { layoutWidth, isLarge, isLoading, swipeSuccessThreshold = 80 } = props
  const isNarrow = useWindowDimensions().width < 345
  const height = (isLarge ? 42 : 35) - (isNarrow ? 3 : 0)
  const travel = layoutWidth - height
  const [position] = useState(() => new Animated.Value(0))
  const hasFired = useRef(false)

  const slideTo = (toValue: number, duration: number) =>
    Animated.timing(position, { toValue, duration, useNativeDriver: false }).start()
  function succeed() {
    slideTo(travel, 100)
    if (hasFired.current) return
    hasFired.current = true
    props.onSwipeSuccess()
  }
  function release(distance: number) {
    if (distance >= (travel * swipeSuccessThreshold) / 100) succeed()
    else slideTo(0, 150)
  }
  // The responder is created once, so it reads the current values from a ref.
  const latest = useRef({ release, travel, isLoading })
  latest.current = { release, travel, isLoading }
  const [{ panHandlers }] = useState(() => {
    const accepts = () => !latest.current.isLoading && !hasFired.current
    return PanResponder.create({
      onStartShouldSetPanResponder: accepts,
      onMoveShouldSetPanResponder: accepts,
      // Otherwise a list around the slider takes over the gesture.
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_event, { dx }) => position.setValue(Math.min(Math.max(dx, 0), latest.current.travel)),
      onPanResponderRelease: (_event, { dx }) => latest.current.release(dx),
      onPanResponderTerminate: () => latest.current.release(0),
    })
  })
  useEffect(() => {
    if (isLoading) return
    hasFired.current = false
    Animated.timing(position, { toValue: 0, duration: 100, useNativeDriver: false }).start()
  }, [isLoading, position])

  /** For keyboards and screen readers, which can't swipe */
  const collectAtOnce = () => isLoading || succeed()
  const title = isLoading ? 'Processing' : 'Swipe to collect'
  const iconSize = (isLarge ? 28 : 23) - (isNarrow ? 3 : 0)
  return (
    <View
      {...panHandlers}
      {...(isBrowser && { onKeyDown: ({ key }: { key: string }) => void (key === 'Enter' && collectAtOnce()) })}
      accessible
      tabIndex={0}
      role="button"
      accessibilityLabel={title}
      aria-disabled={isLoading}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={collectAtOnce}
      style={[styles.rail, { width: layoutWidth, height }, isBrowser && grip]}
    >
      <LinearGradient colors={gradientColors} style={StyleSheet.absoluteFill} />
      <AppText
        numberOfLines={1}
        maxFontSizeMultiplier={isLarge ? 1.5 : 1}
        style={[styles.title, isLarge && styles.largeTitle, isLoading && { zIndex: 1, paddingRight: height + 8 }]}
      >
        {title}
      </AppText>
      <Animated.View style={[styles.fill, { width: Animated.add(position, height) }]}>
        <View style={[styles.thumb, { width: height }]}>
          {isLoading ? (
            <Spinner size={iconSize} width={2} color={onBrandColor} />
          ) : (
            <Image source={Images.swipe_icon} style={{ width: iconSize, height: iconSize }} />
          )}
        </View>
      </Animated.View>
    </View>
  )
}

// In browsers, a mouse would select the text, and a sideways swipe would move the page.
const grip = { userSelect: 'none', touchAction: 'pan-y', cursor: 'grab' } as unknown as ViewStyle
const styles = StyleSheet.create({
  rail: { borderRadius: 12, overflow: 'hidden', justifyContent: 'center' },
  title: {
    paddingRight: 10,
    textAlign: 'right',
    fontSize: 12,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    color: onBrandColor,
  },
  largeTitle: { paddingRight: 20, fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD },
  fill: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    borderRadius: 12,
    alignItems: 'flex-end',
    // In browsers, a mouse would drag the image instead.
    pointerEvents: 'none',
    backgroundColor: Colors.green_new,
  },
  thumb: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
