import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { pressBack } from './backButton.web'

/** Where the focus was, and all that it stood in: what opened the dialog may be gone when it closes. */
type OpenDialog = { dialog: HTMLElement; before: Element[] }
const open: OpenDialog[] = []

/**
 * As a child of a dialog: moves the focus there while it is open and back afterwards, keeps Tab inside, lets Escape do
 * what the back button does, and names a nameless dialog by its heading or its first words.
 */
export function FocusTrap() {
  const mark = useRef<View>(null)
  // Asked before anything is drawn: a field in the dialog may take the focus as it comes.
  const [before] = useState(() => aroundOf(globalThis.document?.activeElement))
  useEffect(() => {
    const dialog = (mark.current as unknown as HTMLElement).parentElement
    return dialog ? enter({ dialog, before }) : undefined
  }, [before])
  return <View ref={mark} style={{ position: 'absolute' }} />
}

function enter(entry: OpenDialog) {
  const { dialog } = entry
  open.push(entry)
  dialog.tabIndex = -1
  if (!dialog.hasAttribute('aria-label')) dialog.setAttribute('aria-label', nameOf(dialog))
  if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true })
  const onKeyDown = (event: KeyboardEvent) => open.at(-1) === entry && followKey(event, dialog)
  document.addEventListener('keydown', onKeyDown)
  return () => {
    document.removeEventListener('keydown', onKeyDown)
    open.splice(open.indexOf(entry), 1)
    // A dialog that was opened from this one goes back to where this one came from.
    for (const later of open) if (later.before[0] && dialog.contains(later.before[0])) later.before = entry.before
    const isLost = !document.activeElement || document.activeElement === document.body
    if (isLost) nearestStop(entry.before)?.focus({ preventScroll: true })
  }
}

function aroundOf(element?: Element | null): Element[] {
  return element && element !== document.body ? [element, ...aroundOf(element.parentElement)] : []
}

function nearestStop(around: Element[]) {
  const place = around.find(({ isConnected }) => isConnected)
  const stop = place === around[0] ? place : place?.querySelector('button, [tabindex="0"]')
  return stop as HTMLElement | null | undefined
}

const nameOf = (dialog: HTMLElement) =>
  (dialog.querySelector('h1, h2, h3, [role="heading"]') as HTMLElement | null)?.innerText ||
  dialog.innerText.trim().split('\n')[0]!

function followKey(event: KeyboardEvent, dialog: HTMLElement) {
  if (event.key === 'Escape' && !event.isComposing) pressBack()
  if (event.key !== 'Tab') return
  const stops = Array.from(dialog.querySelectorAll<HTMLElement>('a[href], button, input, textarea, [tabindex]')).filter(
    ({ tabIndex, offsetParent }) => tabIndex >= 0 && offsetParent,
  )
  const [first, last] = event.shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)]
  const focused = document.activeElement
  if (focused !== last && focused !== dialog && dialog.contains(focused)) return
  event.preventDefault()
  first?.focus()
}
