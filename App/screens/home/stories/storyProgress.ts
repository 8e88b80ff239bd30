import { useEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { isBrowser } from '../../../platform/phoneOs'

/** How long a page stays (ms) */
export const PAGE_TIME = 5000

/** Runs from 0 to 1 while a page is shown, and stands still while it is held. */
export function useStoryProgress(page: number, isHeld: boolean, onFull: () => void): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0))
  const shownFor = useRef(0)
  const newestOnFull = useRef(onFull)
  newestOnFull.current = onFull

  useEffect(() => {
    shownFor.current = 0
    progress.setValue(0)
  }, [page, progress])
  useEffect(() => {
    if (isHeld) return
    const start = Date.now()
    const duration = Math.max(0, PAGE_TIME - shownFor.current)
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
      shownFor.current += Date.now() - start
    }
  }, [page, isHeld, progress])
  return progress
}
