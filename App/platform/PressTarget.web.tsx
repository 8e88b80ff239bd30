import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { PressTargetProps } from './PressTarget.types'

/**
 * Place it as the first child of a pressable element. In browsers `Pressable` ignores `hitSlop`, and calls elements
 * enabled that only look disabled.
 */
export function PressTarget({ hitSlop = 0, looksDisabled }: PressTargetProps) {
  const room = useRef<View>(null)
  useEffect(() => {
    // Runs after each render, because `Pressable` may have reset the attribute.
    const { parentElement } = room.current as unknown as HTMLElement
    if (looksDisabled !== undefined) parentElement?.setAttribute('aria-disabled', String(looksDisabled))
  })
  const edge = -hitSlop
  return <View ref={room} style={{ position: 'absolute', top: edge, right: edge, bottom: edge, left: edge }} />
}
