import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { animationDuration } from '../../platform/animationDuration'
import { isBrowser } from '../../platform/phoneOs'

type SlidingHeaderOptions = {
  /** The header is visible if the list is scrolled further than this. */
  showAfterOffset?: number
  /** The position of the hidden header, relative to its visible one */
  hiddenOffset?: number
}

/**
 * A second, smaller header that slides in when the first one has been scrolled away. Pass each scroll offset to
 * `onScrolledTo`, move the header by `offset`, and render it only while `isShown`, because screen readers would read a
 * hidden header.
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
        // The list may have been scrolled back during the animation, and no further event would report that.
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
