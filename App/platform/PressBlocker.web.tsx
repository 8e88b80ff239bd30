import { useLayoutEffect } from 'react'
import { arePressesBlocked, isBlockedAt, rememberPress, usePressBlock } from './blockPresses'

/** Ignores presses. A view that covers the page would also ignore swipes and mouse wheels. */
export function PressBlocker() {
  const isBlocked = usePressBlock() !== undefined
  useLayoutEffect(() => {
    // The page's styles use it to block frames, whose events don't reach the listeners below.
    globalThis.document?.documentElement.toggleAttribute('data-presses-blocked', isBlocked)
  }, [isBlocked])
  return null
}

let hasStartedTooEarly = false
let pressedElement: EventTarget | null = null
globalThis.addEventListener?.('pointerdown', rememberStart, true)
globalThis.addEventListener?.('click', ignoreEarlyPress, true)
// A press outside a text field would take the focus from it, which a new sheet may just have set.
globalThis.addEventListener?.('mousedown', event => isBlockedAt(event) && event.preventDefault(), true)

function rememberStart(event: PointerEvent) {
  hasStartedTooEarly = isBlockedAt(event)
  pressedElement = event.target
  rememberPress(event)
}

function ignoreEarlyPress(event: MouseEvent) {
  // Clicks by keys, screen readers and scripts have no `detail`.
  if (event.detail === 0) return
  // If something opens or closes elsewhere while the finger is down, the press still counts.
  const hasNewTarget = arePressesBlocked() && event.target !== pressedElement
  if (!hasStartedTooEarly && !hasNewTarget) return
  event.preventDefault()
  event.stopPropagation()
}
