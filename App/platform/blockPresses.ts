import { useLayoutEffect, useSyncExternalStore } from 'react'
import type { GestureResponderEvent } from 'react-native'

/** Too short to read a question and answer it */
const BLOCK_MS = 350

type Point = { x: number; y: number }
/** `lastPress` is undefined if the last press was in a dialog of the system. */
type PressBlock = { lastPress?: Point }

let lastPress: Point | undefined
let block: PressBlock | undefined
let unblockTimer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

function setBlock(next?: PressBlock) {
  block = next
  for (const listener of listeners) listener()
}
function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export function rememberPress({ nativeEvent }: GestureResponderEvent) {
  lastPress = { x: nativeEvent.pageX, y: nativeEvent.pageY }
}
export const forgetPress = () => void (lastPress = undefined)

/**
 * Call it whenever a sheet, a dialog or a screen opens or closes: the second press of a double press would hit what has
 * just appeared. `PressBlocker` ignores it.
 */
export function blockPresses() {
  clearTimeout(unblockTimer)
  unblockTimer = setTimeout(setBlock, BLOCK_MS)
  setBlock({ lastPress })
}
export const arePressesBlocked = () => block !== undefined
export const usePressBlock = () => useSyncExternalStore(subscribe, getBlock, getBlock)
const getBlock = () => block

/** Blocks presses when a view appears and when it is removed. */
export function useBlockedPresses() {
  useLayoutEffect(() => {
    blockPresses()
    // A sheet has already blocked them when it started to close: its removal must not prolong that.
    return () => void (arePressesBlocked() || blockPresses())
  }, [])
}
