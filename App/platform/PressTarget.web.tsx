import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { PressTargetProps } from './PressTarget.types'

/**
 * As the first child of something to press: gives it the room around it that a finger needs, and tells screen readers
 * that it is disabled. The browser's `Pressable` drops both.
 */
export function PressTarget({ hitSlop = 0, looksDisabled }: PressTargetProps) {
  const room = useRef<View>(null)
  useEffect(() => {
    // After each drawing, which may have set the attribute to what the browser's `Pressable` thinks.
    const { parentElement } = room.current as unknown as HTMLElement
    if (looksDisabled !== undefined) parentElement?.setAttribute('aria-disabled', String(looksDisabled))
  })
  const edge = -hitSlop
  return <View ref={room} style={{ position: 'absolute', top: edge, right: edge, bottom: edge, left: edge }} />
}
