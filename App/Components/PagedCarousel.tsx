import { Children, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Animated, type ScrollView, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import { removeFromTabOrder } from '../platform/removeFromTabOrder'
import { isBrowser } from '../platform/phoneOs'
import { isMotionReduced } from '../platform/reducedMotion'
import { isInViewport } from '../platform/isInViewport'

type PagedCarouselProps = {
  children: ReactNode
  /** If it is narrower than the window, both neighbours are partly visible. */
  pageWidth?: number
  isLooping?: boolean
  /** Only for a looping carousel */
  autoplayMs?: number
  onPageChange?: (page: number) => void
  /** Set it if the pages contain no buttons: the carousel itself then takes the keyboard focus. */
  isDisplayOnly?: boolean
}

/** Shows pages side by side. The current one is centred, its neighbours are smaller and paler. */
export function PagedCarousel({
  children,
  isLooping,
  autoplayMs,
  onPageChange,
  isDisplayOnly,
  ...props
}: PagedCarouselProps) {
  const { width } = useWindowDimensions()
  const pageWidth = props.pageWidth ?? width
  const pages = Children.toArray(children)
  const count = pages.length
  // A looping carousel has copies of the last pages at its start and of the first pages at its end. It needs two on
  // each side, because the neighbour of a copy is visible too.
  const copiesPerSide = isLooping && count > 1 ? 2 : 0
  const indexes = Array.from({ length: count + 2 * copiesPerSide }, (_, index) => index)
  const pageAt = (index: number) => (index - copiesPerSide + count) % count
  const isCopy = (index: number) => pageAt(index) + copiesPerSide !== index

  const scroller = useRef<ScrollView>(null)
  const [offset] = useState(() => new Animated.Value(copiesPerSide * pageWidth))
  const scrolledTo = useRef(copiesPerSide * pageWidth)
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isHeld = useRef(false)
  /** Null while the carousel moves or is touched */
  const [settled, setSettled] = useState<{ index: number } | null>({ index: copiesPerSide })

  function scrollTo(index: number, animated: boolean) {
    scroller.current?.scrollTo({ x: index * pageWidth, animated })
    // Without this, a copy and its page would differ in size until the next scroll event.
    if (!animated) offset.setValue(index * pageWidth)
  }

  // Browsers ignore `contentOffset` and don't report when scrolling ends.
  useLayoutEffect(() => {
    scrollTo(copiesPerSide, false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only at the start and when the page width changes
  }, [copiesPerSide, pageWidth])
  function settleSoon() {
    clearTimeout(settleTimer.current)
    if (!isHeld.current) settleTimer.current = setTimeout(settle, 90)
  }
  function settle() {
    const index = Math.round(scrolledTo.current / pageWidth)
    const page = pageAt(index)
    if (page + copiesPerSide !== index) scrollTo(page + copiesPerSide, false)
    setSettled({ index: page + copiesPerSide })
    onPageChange?.(page)
  }
  function hold() {
    isHeld.current = true
    clearTimeout(settleTimer.current)
    setSettled(null)
  }
  function release() {
    isHeld.current = false
    settleSoon()
  }
  useEffect(() => () => clearTimeout(settleTimer.current), [])

  useEffect(() => {
    if (!settled || !autoplayMs || !copiesPerSide || isMotionReduced()) return
    const timer = setInterval(() => isInViewport(scroller.current) && scrollTo(settled.index + 1, true), autoplayMs)
    return () => clearInterval(timer)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- restarts only when the carousel has settled again
  }, [settled, autoplayMs, copiesPerSide])

  return (
    <Animated.ScrollView
      ref={scroller}
      horizontal
      tabIndex={isDisplayOnly ? 0 : undefined}
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      snapToInterval={pageWidth}
      decelerationRate="fast"
      disableIntervalMomentum
      contentOffset={{ x: copiesPerSide * pageWidth, y: 0 }}
      scrollEventThrottle={16}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
        useNativeDriver: !isBrowser,
        listener: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) => {
          scrolledTo.current = nativeEvent.contentOffset.x
          settleSoon()
        },
      })}
      onTouchStart={hold}
      onTouchEnd={release}
      onTouchCancel={release}
      onScrollBeginDrag={hold}
      onScrollEndDrag={release}
      style={[styles.carousel, isBrowser && snapContainer]}
      contentContainerStyle={{ paddingHorizontal: (width - pageWidth) / 2 }}
    >
      {indexes.map(index => (
        <Animated.View
          key={index}
          ref={isCopy(index) ? removeFromTabOrder : undefined}
          aria-hidden={isCopy(index)}
          style={[{ width: pageWidth }, isBrowser && snapPoint, depthStyle(offset, index, pageWidth)]}
        >
          {pages[pageAt(index)]}
        </Animated.View>
      ))}
    </Animated.ScrollView>
  )
}

function depthStyle(offset: Animated.Value, index: number, pageWidth: number) {
  const interpolateFromCenter = (offCenter: number) =>
    offset.interpolate({
      inputRange: [index - 1, index, index + 1].map(at => at * pageWidth),
      outputRange: [offCenter, 1, offCenter],
      extrapolate: 'clamp',
    })
  return { opacity: interpolateFromCenter(0.7), transform: [{ scale: interpolateFromCenter(0.9) }] }
}

// React Native has no types for these styles.
const snapContainer = { scrollSnapType: 'x mandatory' } as ViewStyle
const snapPoint = { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as ViewStyle
const styles = StyleSheet.create({ carousel: { flexGrow: 0 } })
