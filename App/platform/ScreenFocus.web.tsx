import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'

/**
 * Place it beside a screen. Screen readers only notice that the screen has opened if the focus moves there: to what the
 * customer pressed last, otherwise to the title.
 */
export function ScreenFocus() {
  const marker = useRef<View>(null)
  const lastPressed = useRef<HTMLElement>(null)
  const isFocused = useIsFocused()
  useEffect(() => {
    const { parentElement: screen } = marker.current as unknown as HTMLElement
    if (!isFocused || !screen) return
    // Safari doesn't focus pressed buttons. Fields are left out, because they would open the keyboard.
    const remember = ({ target }: Event) =>
      void (lastPressed.current = (target as Element).closest('a, button, [tabindex="0"]') ?? lastPressed.current)
    screen.addEventListener('focusin', remember)
    screen.addEventListener('click', remember, true)
    const stopWaiting = moveFocus(screen, lastPressed.current)
    return () => {
      stopWaiting()
      screen.removeEventListener('focusin', remember)
      screen.removeEventListener('click', remember, true)
    }
  }, [isFocused])
  return <View ref={marker} style={{ position: 'absolute' }} />
}

/** Waits until the screen has a title, and until no sheet has the focus. */
function moveFocus(screen: HTMLElement, lastPressed: HTMLElement | null) {
  const observer = new MutationObserver(tryAgain)
  observer.observe(document.body, { childList: true, subtree: true })
  tryAgain()
  return () => observer.disconnect()

  function tryAgain() {
    if (isFocusLost() && !(lastPressed && focus(lastPressed)))
      Array.from(screen.querySelectorAll('h1')).some(focusTitle)
    if (screen.contains(document.activeElement)) observer.disconnect()
  }
}

function isFocusLost() {
  const focused = document.activeElement
  return !focused || focused === document.body || focused.getClientRects().length === 0
}

/** Returns false if the element is hidden or gone. */
function focus(element: HTMLElement): boolean {
  element.focus({ preventScroll: true })
  return document.activeElement === element
}

function focusTitle(title: HTMLElement): boolean {
  title.tabIndex = -1
  title.style.outline = 'none'
  return focus(title)
}
