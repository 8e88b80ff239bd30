import { useState } from 'react'

const BLOCK_MS = 500

/**
 * Blocks all presses on a screen for half a second after an accepted one, so that a double press opens a page once. To
 * ignore presses until a request is done, use `useBusy`. If a press changes what is under the finger, `blockPresses`
 * keeps the second press from hitting it.
 */
export function useDebounce() {
  const [guard] = useState(createPressGuard)
  return guard
}

function createPressGuard() {
  let isBlocked = false
  return {
    debounce(action?: (() => unknown) | null) {
      if (isBlocked) return
      isBlocked = true
      setTimeout(() => (isBlocked = false), BLOCK_MS)
      try {
        if (typeof action === 'function') action()
      } catch (error) {
        console.error('Error in debounced callback:', error)
      }
    },
  }
}
