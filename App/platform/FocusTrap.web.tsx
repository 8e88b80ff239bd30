import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { pressBack } from './backButton.web'

/** `focusedBefore` also contains the ancestors, because the focused element may be gone when the dialog closes. */
type OpenDialog = { dialog: HTMLElement; focusedBefore: Element[] }
const openDialogs: OpenDialog[] = []

/**
 * Place it inside a dialog. It moves the focus there and back, keeps Tab inside, lets Escape work like the back button,
 * and labels a dialog without a name by its heading or first line.
 */
export function FocusTrap() {
  const marker = useRef<View>(null)
  // Read before the dialog renders, because a field inside may take the focus at once.
  const [focusedBefore] = useState(() => withAncestors(globalThis.document?.activeElement))
  useEffect(() => {
    const dialog = (marker.current as unknown as HTMLElement).parentElement
    return dialog ? trapFocus({ dialog, focusedBefore }) : undefined
  }, [focusedBefore])
  return <View ref={marker} style={{ position: 'absolute' }} />
}

function trapFocus(entry: OpenDialog) {
  const { dialog } = entry
  openDialogs.push(entry)
  dialog.tabIndex = -1
  if (!dialog.hasAttribute('aria-label')) dialog.setAttribute('aria-label', nameOf(dialog))
  if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true })
  const onKeyDown = (event: KeyboardEvent) => openDialogs.at(-1) === entry && handleKey(event, dialog)
  // In the capturing phase, because text fields stop the event.
  document.addEventListener('keydown', onKeyDown, true)
  return () => {
    document.removeEventListener('keydown', onKeyDown, true)
    openDialogs.splice(openDialogs.indexOf(entry), 1)
    // If another dialog was opened from this one, its focus returns to where this one's came from.
    for (const later of openDialogs)
      if (later.focusedBefore[0] && dialog.contains(later.focusedBefore[0])) later.focusedBefore = entry.focusedBefore
    const isLost = !document.activeElement || document.activeElement === document.body
    if (isLost) findFocusable(entry.focusedBefore)?.focus({ preventScroll: true })
  }
}

/** Returns the element with its ancestors inside the body, the innermost first. */
export function withAncestors(element?: Element | null): HTMLElement[] {
  return element && element !== document.body ? [element as HTMLElement, ...withAncestors(element.parentElement)] : []
}

function findFocusable(ancestors: Element[]) {
  const nearest = ancestors.find(({ isConnected }) => isConnected)
  const focusable = nearest === ancestors[0] ? nearest : nearest?.querySelector('button, [tabindex="0"]')
  return focusable as HTMLElement | null | undefined
}

const nameOf = (dialog: HTMLElement) =>
  (dialog.querySelector('h1, h2, h3, [role="heading"]') as HTMLElement | null)?.innerText ||
  dialog.innerText.trim().split('\n')[0]!

function handleKey(event: KeyboardEvent, dialog: HTMLElement) {
  if (event.key === 'Escape' && !event.isComposing) pressBack()
  if (event.key !== 'Tab') return
  const focusables = Array.from(
    dialog.querySelectorAll<HTMLElement>('a[href], button, input, textarea, [tabindex]'),
  ).filter(({ tabIndex, offsetParent }) => tabIndex >= 0 && offsetParent)
  const [first, last] = event.shiftKey ? [focusables.at(-1), focusables[0]] : [focusables[0], focusables.at(-1)]
  const focused = document.activeElement
  if (focused !== last && focused !== dialog && dialog.contains(focused)) return
  event.preventDefault()
  first?.focus()
}
