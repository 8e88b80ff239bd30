import { useState } from 'react'

const BLOCK_MS = 500

/** One guard for all presses of a screen: after an accepted press, further ones do nothing for half a second. */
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
