import type { Ref } from 'react'
import {
  type AccessibilityRole,
  Pressable,
  StyleSheet,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
} from 'react-native'
import { isBrowser, phoneOs } from '../platform/phoneOs'
import { PressTarget } from '../platform/PressTarget'

type PressableOpacityProps = TouchableOpacityProps & {
  ref?: Ref<View>
  hitSlop?: number
  'aria-pressed'?: boolean
  disablePressedOpacity?: boolean
  /** How much of its opacity the content keeps while a finger is on it */
  pressedOpacity?: number
}

/** Whatever can be tapped: its content dims while pressed, by the phone's own habit. */
export function PressableOpacity(given: PressableOpacityProps) {
  const { 'aria-pressed': isOn } = given
  // To phones a button that stays down is a selected one.
  const props = isBrowser || isOn === undefined ? given : { ...given, 'aria-selected': isOn }
  const { hitSlop, disabled, 'aria-disabled': isGrey, children } = props
  // What looks grey can be pressed all the same, but React Native's touchable takes it for disabled.
  const fades = phoneOs() === 'ios' && (isBrowser || isGrey === undefined)
  const Touchable = fades ? FadingTouchable : DimmingPressable
  if (hitSlop === undefined && isGrey === undefined) return <Touchable {...props} />
  return (
    <Touchable {...props}>
      <PressTarget
        hitSlop={disabled ? undefined : hitSlop}
        isGrey={isGrey === undefined ? isGrey : disabled || isGrey}
      />
      {children}
    </Touchable>
  )
}

function FadingTouchable({ disablePressedOpacity, pressedOpacity = 0.5, ...rest }: PressableOpacityProps) {
  // On phones it knows a role by its older name only.
  const named = !isBrowser && rest.role && { accessibilityRole: rest.role as AccessibilityRole }
  return <TouchableOpacity activeOpacity={disablePressedOpacity ? 1 : pressedOpacity} {...rest} {...named} />
}

function DimmingPressable(props: PressableOpacityProps) {
  const { disablePressedOpacity, pressedOpacity = 0.5, activeOpacity: _iosOnly, style, ...rest } = props
  const dims = !disablePressedOpacity && rest.onPress
  function pressedStyle() {
    const own = StyleSheet.flatten(style)?.opacity
    return [style, { opacity: typeof own === 'number' ? own * pressedOpacity : pressedOpacity }]
  }
  return <Pressable {...rest} style={({ pressed }) => (pressed && dims ? pressedStyle() : style)} />
}
