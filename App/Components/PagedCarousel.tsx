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
  loops?: boolean
  /** Milliseconds after which a looping carousel moves on by itself */
  advanceAfter?: number
  onPageChange?: (page: number) => void
  /** Its pages have nothing to press: keys reach them by the carousel itself. */
  isOnlySeen?: boolean
}

/** Pages beside one another. The one in the middle counts; the others are smaller and paler. */
export function PagedCarousel({
  children,
  loops,
  advanceAfter,
  onPageChange,
  isOnlySeen,
  ...props
}: PagedCarouselProps) {
  const { width } = useWindowDimensions()
  const pageWidth = props.pageWidth ?? width
  const pages = Children.toArray(children)
  const count = pages.length
  // Copies of pages at either end: two each, since the neighbour of a copy is seen as well.
  const copies = loops && count > 1 ? 2 : 0
  const places = Array.from({ length: count + 2 * copies }, (_, place) => place)
  const pageAt = (place: number) => (place - copies + count) % count
  const isCopy = (place: number) => pageAt(place) + copies !== place

  const scroller = useRef<ScrollView>(null)
  const [offset] = useState(() => new Animated.Value(copies * pageWidth))
  const scrolledTo = useRef(copies * pageWidth)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isHeld = useRef(false)
  /** Where it stands; null while it moves or a finger is on it. */
  const [rest, setRest] = useState<{ place: number } | null>({ place: copies })

  function scrollTo(place: number, animated: boolean) {
    scroller.current?.scrollTo({ x: place * pageWidth, animated })
    // From a copy to its page: both must look the same at once.
    if (!animated) offset.setValue(place * pageWidth)
  }

  // A browser takes no first offset, and reports no end of a movement.
  useLayoutEffect(() => {
    scrollTo(copies, false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- at the start, and when the pages have changed their width
  }, [copies, pageWidth])
  function settleSoon() {
    clearTimeout(settling.current)
    if (!isHeld.current) settling.current = setTimeout(settle, 90)
  }
  function settle() {
    const place = Math.round(scrolledTo.current / pageWidth)
    const page = pageAt(place)
    if (page + copies !== place) scrollTo(page + copies, false)
    setRest({ place: page + copies })
    onPageChange?.(page)
  }
  function hold() {
    isHeld.current = true
    clearTimeout(settling.current)
    setRest(null)
  }
  function release() {
    isHeld.current = false
    settleSoon()
  }
  useEffect(() => () => clearTimeout(settling.current), [])

  useEffect(() => {
    if (!rest || !advanceAfter || !copies || isMotionReduced()) return
    const timer = setInterval(() => isInViewport(scroller.current) && scrollTo(rest.place + 1, true), advanceAfter)
    return () => clearInterval(timer)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- counts from the moment at which it came to rest
  }, [rest, advanceAfter, copies])

  return (
    <Animated.ScrollView
      ref={scroller}
      horizontal
      tabIndex={isOnlySeen ? 0 : undefined}
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      snapToInterval={pageWidth}
      decelerationRate="fast"
      disableIntervalMomentum
      contentOffset={{ x: copies * pageWidth, y: 0 }}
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
      style={[styles.carousel, isBrowser && snapping]}
      contentContainerStyle={{ paddingHorizontal: (width - pageWidth) / 2 }}
    >
      {places.map(place => (
        <Animated.View
          key={place}
          ref={isCopy(place) ? removeFromTabOrder : undefined}
          aria-hidden={isCopy(place)}
          style={[{ width: pageWidth }, isBrowser && snapPoint, depth(offset, place, pageWidth)]}
        >
          {pages[pageAt(place)]}
        </Animated.View>
      ))}
    </Animated.ScrollView>
  )
}

function depth(offset: Animated.Value, place: number, pageWidth: number) {
  const toMiddle = (away: number) =>
    offset.interpolate({
      inputRange: [place - 1, place, place + 1].map(at => at * pageWidth),
      outputRange: [away, 1, away],
      extrapolate: 'clamp',
    })
  return { opacity: toMiddle(0.7), transform: [{ scale: toMiddle(0.9) }] }
}

// Browsers snap by styles that React Native doesn't know.
const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle
const snapPoint = { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as ViewStyle
const styles = StyleSheet.create({ carousel: { flexGrow: 0 } })
