import { Children, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Animated, type ScrollView, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import { removeFromTabOrder } from '../platform/removeFromTabOrder'
import { isBrowser } from '../platform/phoneOs'
import { isMotionReduced } from '../platform/reducedMotion'
import { isInViewport } from '../platform/isInViewport'

type PagedCarouselProps = {
  children: ReactNode
  /** Less than the window's width lets both neighbours show. */
  pageWidth?: number
  /** After the last page comes the first again, and before the first the last. */
  isLooping?: boolean
  /** Milliseconds after which a looping carousel moves on by itself */
  autoplayMs?: number
  onPageChange?: (page: number) => void
  /** Its pages have nothing to press: keys reach them by the carousel itself. */
  isDisplayOnly?: boolean
}

/** Pages beside one another. The one in the middle counts; the others are smaller and paler. */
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
  // Copies of pages at either end: two each, since the neighbour of a copy is seen as well.
  const copiesPerSide = isLooping && count > 1 ? 2 : 0
  const indexes = Array.from({ length: count + 2 * copiesPerSide }, (_, index) => index)
  const pageAt = (index: number) => (index - copiesPerSide + count) % count
  const isCopy = (index: number) => pageAt(index) + copiesPerSide !== index

  const scroller = useRef<ScrollView>(null)
  const [offset] = useState(() => new Animated.Value(copiesPerSide * pageWidth))
  const scrolledTo = useRef(copiesPerSide * pageWidth)
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isHeld = useRef(false)
  /** Where it stands; null while it moves or a finger is on it. */
  const [settled, setSettled] = useState<{ index: number } | null>({ index: copiesPerSide })

  function scrollTo(index: number, animated: boolean) {
    scroller.current?.scrollTo({ x: index * pageWidth, animated })
    // From a copy to its page: both must look the same at once.
    if (!animated) offset.setValue(index * pageWidth)
  }

  // A browser takes no first offset, and reports no end of a movement.
  useLayoutEffect(() => {
    scrollTo(copiesPerSide, false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- at the start, and when the pages have changed their width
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
    // eslint-disable-next-line react-hooks/exhaustive-deps -- counts from the moment at which it came to rest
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

// Browsers snap by styles that React Native doesn't know.
const snapContainer = { scrollSnapType: 'x mandatory' } as ViewStyle
const snapPoint = { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as ViewStyle
const styles = StyleSheet.create({ carousel: { flexGrow: 0 } })
