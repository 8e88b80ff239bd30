import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { animationDuration } from '../../platform/animationDuration'
import { isBrowser } from '../../platform/phoneOs'

type SlidingHeaderOptions = {
  /** The header shows while the list is scrolled further than this. */
  showAfterOffset?: number
  /** How far above its place the header waits */
  hiddenOffset?: number
}

/**
 * A second, smaller header that slides in over a list once the first one has been scrolled away. Hand `onScrolledTo`
 * the offset of every scroll event, move the header by `offset`, and draw it only while `isShown`: out of sight it
 * would still be read aloud.
 */
export function useSlidingHeader({ showAfterOffset = 120, hiddenOffset = -150 }: SlidingHeaderOptions = {}) {
  const [isShown, setIsShown] = useState(false)
  const [header] = useState(() => createSlidingHeader(showAfterOffset, hiddenOffset, setIsShown))
  useEffect(() => () => header.offset.stopAnimation(), [header])
  return { isShown, ...header }
}

function createSlidingHeader(showAfterOffset: number, hiddenOffset: number, setIsShown: (isShown: boolean) => void) {
  const offset = new Animated.Value(hiddenOffset)
  let scrolledTo = 0
  let target = hiddenOffset
  let isSliding = false

  function slideTo(toValue: number) {
    if (toValue === target) return
    target = toValue
    isSliding = true
    if (toValue === 0) setIsShown(true)
    Animated.timing(offset, { toValue, duration: animationDuration(300), useNativeDriver: !isBrowser }).start(
      ({ finished }) => {
        if (!finished) return
        isSliding = false
        if (toValue === hiddenOffset) setIsShown(false)
        // The list may have come to rest elsewhere in the meantime, and then no further event would tell.
        updateHeader()
      },
    )
  }
  const updateHeader = () => slideTo(scrolledTo > showAfterOffset ? 0 : hiddenOffset)

  return {
    offset,
    onScrolledTo(y: number) {
      scrolledTo = y
      if (!isSliding) updateHeader()
      else if (y === 0) slideTo(hiddenOffset)
    },
  }
}
