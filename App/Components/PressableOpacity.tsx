import { createContext, type Ref, useContext } from 'react'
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

export type PressableOpacityProps = TouchableOpacityProps & {
  ref?: Ref<View>
  hitSlop?: number
  'aria-pressed'?: boolean
  disablePressedOpacity?: boolean
  pressedOpacity?: number
}

/** Disables everything inside that can be pressed, also for keyboards and screen readers. */
export const PressesDisabled = createContext(false)

/**
 * Use it for everything that can be pressed. Without a role, it is a button. On Android it dims at once, on iPhones it
 * fades.
 */
export function PressableOpacity(ownProps: PressableOpacityProps) {
  const isDisabled = useContext(PressesDisabled)
  const originalProps: PressableOpacityProps = {
    role: ownProps.accessibilityRole ? undefined : 'button',
    ...ownProps,
    ...(isDisabled && { disabled: true }),
  }
  const { 'aria-pressed': isToggledOn } = originalProps
  // Phones don't know `aria-pressed`.
  const props =
    isBrowser || isToggledOn === undefined ? originalProps : { ...originalProps, 'aria-selected': isToggledOn }
  const { hitSlop, disabled, 'aria-disabled': looksDisabled, children } = props
  // `aria-disabled` only changes the look here, but React Native's `TouchableOpacity` would ignore presses.
  const usesTouchableOpacity = phoneOs() === 'ios' && (isBrowser || looksDisabled === undefined)
  const Touchable = usesTouchableOpacity ? FadingTouchable : DimmingPressable
  if (hitSlop === undefined && looksDisabled === undefined) return <Touchable {...props} />
  return (
    <Touchable {...props}>
      <PressTarget
        hitSlop={disabled ? undefined : hitSlop}
        looksDisabled={looksDisabled === undefined ? looksDisabled : disabled || looksDisabled}
      />
      {children}
    </Touchable>
  )
}

function FadingTouchable({ disablePressedOpacity, pressedOpacity = 0.5, ...rest }: PressableOpacityProps) {
  // On phones `TouchableOpacity` ignores `role`.
  const roleProps = !isBrowser && rest.role && { accessibilityRole: rest.role as AccessibilityRole }
  return <TouchableOpacity activeOpacity={disablePressedOpacity ? 1 : pressedOpacity} {...rest} {...roleProps} />
}

function DimmingPressable(props: PressableOpacityProps) {
  const { disablePressedOpacity, pressedOpacity = 0.5, activeOpacity: _iosOnly, style, ...rest } = props
  const isDimmedByPress = !disablePressedOpacity && rest.onPress
  function pressedStyle() {
    const own = StyleSheet.flatten(style)?.opacity
    return [style, { opacity: typeof own === 'number' ? own * pressedOpacity : pressedOpacity }]
  }
  // Browsers' `Pressable` ignores `focusable`.
  const tabIndex = rest.focusable === false ? -1 : undefined
  return (
    <Pressable
      {...rest}
      tabIndex={tabIndex}
      style={({ pressed }) => (pressed && isDimmedByPress ? pressedStyle() : style)}
    />
  )
}
