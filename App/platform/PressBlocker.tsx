import { useLayoutEffect, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { isBrowser } from './phoneOs'

/** Too short to read a question and answer it */
const BLOCK_MS = 350

let isBlocked = false
let unblockTimer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

function setBlocked(next: boolean) {
  isBlocked = next
  for (const listener of listeners) listener()
}
function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Call it whenever a sheet, a dialog or a screen opens or closes: the second press of a double press would hit what has
 * just appeared.
 */
export function blockPresses() {
  clearTimeout(unblockTimer)
  unblockTimer = setTimeout(() => setBlocked(false), BLOCK_MS)
  setBlocked(true)
}
export const arePressesBlocked = () => isBlocked

/** Blocks presses when a view appears and when it is removed. */
export function useBlockedPresses() {
  useLayoutEffect(() => {
    blockPresses()
    // A sheet has already blocked them when it started to close: its removal must not prolong that.
    return () => void (isBlocked || blockPresses())
  }, [])
}

/** Covers everything that can be pressed. */
export function PressBlocker() {
  const isShown = useSyncExternalStore(subscribe, arePressesBlocked, arePressesBlocked)
  // Not collapsable: phones would otherwise leave out an empty view.
  return isShown ? <View collapsable={false} style={StyleSheet.absoluteFill} {...keepingFocus} /> : null
}

/** In browsers, a press outside a text field takes the focus from it, which the sheet may just have set. */
const keepingFocus = isBrowser && { onMouseDown: (event: Event) => event.preventDefault() }
