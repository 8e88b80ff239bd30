import { useState } from 'react'

const GUARD_MS = 500

/** One guard for all presses of a screen: after an accepted press, further ones do nothing for half a second. */
export function useDebounce() {
  const [guard] = useState(pressGuard)
  return guard
}

function pressGuard() {
  let guarded = false
  return {
    debounce(action?: (() => unknown) | null) {
      if (guarded) return
      guarded = true
      setTimeout(() => (guarded = false), GUARD_MS)
      try {
        if (typeof action === 'function') action()
      } catch (error) {
        console.error('Error in debounced callback:', error)
      }
    },
  }
}
