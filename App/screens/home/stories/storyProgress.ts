/*
 * Times a story page with a timer for the callback and an animation for the bar, which start and
 * stop together.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { isBrowser } from '../../../platform/phoneOs'

export const PAGE_DURATION_MS = 5000

/** Returns a value that runs from 0 to 1 while a page is shown, and calls `onFull` at the end. */
export function useStoryProgress(page: number, isPaused: boolean, onFull: () => void): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0))
  const elapsed = useRef(0)
  const newestOnFull = useRef(onFull)
  newestOnFull.current = onFull

  // Must stay above the timer effect: on a page change the old cleanup first adds its time, then
  // this clears it, and only then is the new duration worked out.
  useEffect(() => {
    elapsed.current = 0
    progress.setValue(0)
  }, [page, progress])
  useEffect(() => {
    if (isPaused) return
    const start = Date.now()
    // A pause after 2000 ms leaves 3000 ms for both.
    const duration = Math.max(0, PAGE_DURATION_MS - elapsed.current)
    const timer = setTimeout(() => newestOnFull.current(), duration)
    const running = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: !isBrowser,
      isInteraction: false,
    })
    running.start()
    return () => {
      clearTimeout(timer)
      running.stop()
      elapsed.current += Date.now() - start
    }
  }, [page, isPaused, progress])
  return progress
}
