import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { animationDuration } from '../../platform/animationDuration'
import { isBrowser } from '../../platform/phoneOs'

type SlidingHeaderOptions = {
  /** The header shows while the list is scrolled further than this. */
  shownBelow?: number
  /** How far above its place the header waits */
  hiddenAt?: number
}

/**
 * A second, smaller header that slides in over a list once the first one has been scrolled away. Hand `onScrolledTo`
 * the offset of every scroll event, move the header by `offset`, and draw it only while `isShown`: out of sight it
 * would still be read aloud.
 */
export function useSlidingHeader({ shownBelow = 120, hiddenAt = -150 }: SlidingHeaderOptions = {}) {
  const [isShown, setIsShown] = useState(false)
  const [slide] = useState(() => slidingHeader(shownBelow, hiddenAt, setIsShown))
  useEffect(() => () => slide.offset.stopAnimation(), [slide])
  return { isShown, ...slide }
}

function slidingHeader(shownBelow: number, hiddenAt: number, setIsShown: (isShown: boolean) => void) {
  const offset = new Animated.Value(hiddenAt)
  let scrolledTo = 0
  let place = hiddenAt
  let isSliding = false

  function slideTo(toValue: number) {
    if (toValue === place) return
    place = toValue
    isSliding = true
    if (toValue === 0) setIsShown(true)
    Animated.timing(offset, { toValue, duration: animationDuration(300), useNativeDriver: !isBrowser }).start(
      ({ finished }) => {
        if (!finished) return
        isSliding = false
        if (toValue === hiddenAt) setIsShown(false)
        // The list may have come to rest elsewhere in the meantime, and then no further event would tell.
        follow()
      },
    )
  }
  const follow = () => slideTo(scrolledTo > shownBelow ? 0 : hiddenAt)

  return {
    offset,
    onScrolledTo(y: number) {
      scrolledTo = y
      if (!isSliding) follow()
      else if (y === 0) slideTo(hiddenAt)
    },
  }
}
