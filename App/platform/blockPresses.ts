import { useLayoutEffect, useRef, useSyncExternalStore } from 'react'

/** Too short to read a question and answer it */
const BLOCK_MS = 350
/** The second press of a double press is within this distance of the first. */
export const DOUBLE_PRESS_RADIUS = 60

type Point = { pageX: number; pageY: number }
type PressBlock = {
  /** Undefined if the last press was in a dialog of the system */
  lastPress?: Point
  /** Presses far from the last one count. On phones they always do. */
  isLocal?: boolean
}

let lastPress: Point | undefined
let block: PressBlock | undefined
let unblockTimer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

function setBlock(next?: PressBlock) {
  clearTimeout(unblockTimer)
  if (next) unblockTimer = setTimeout(setBlock, BLOCK_MS)
  block = next
  for (const listener of listeners) listener()
}
function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const rememberPress = ({ pageX, pageY }: Point) => void (lastPress = { pageX, pageY })
export const forgetPress = () => void (lastPress = undefined)

/**
 * Call it whenever a sheet, a dialog or a screen opens or closes: the second press of a double press would hit what has
 * just appeared. `PressBlocker` ignores it.
 */
export const blockPresses = () => setBlock({ lastPress })
export const arePressesBlocked = () => block !== undefined
export const usePressBlock = () => useSyncExternalStore(subscribe, getBlock, getBlock)
const getBlock = () => block

/** For browsers, where no view covers the page */
export function isBlockedAt({ pageX, pageY }: Point): boolean {
  if (!block?.isLocal || !block.lastPress) return arePressesBlocked()
  return Math.hypot(pageX - block.lastPress.pageX, pageY - block.lastPress.pageY) < DOUBLE_PRESS_RADIUS
}

/** Blocks presses when a view appears and when it is removed. */
export function useBlockOnOpen() {
  useLayoutEffect(() => {
    blockPresses()
    // A sheet has already blocked them when it started to close: its removal must not prolong that.
    return () => void (arePressesBlocked() || blockPresses())
  }, [])
}

/**
 * Ignores the second press of a double press after `layout` has changed: another button is then in the same place.
 * Presses elsewhere still count.
 */
export function useBlockOnChange(layout: unknown) {
  const previous = useRef(layout)
  useLayoutEffect(() => {
    if (previous.current !== layout && lastPress) setBlock({ lastPress, isLocal: true })
    previous.current = layout
  }, [layout])
}
