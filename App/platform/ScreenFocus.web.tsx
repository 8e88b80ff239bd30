import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { withAncestors } from './FocusTrap.web'

/**
 * Place it beside a screen. Screen readers only notice that the screen has opened if the focus moves there: to what the
 * customer pressed last, otherwise to the title. If the focused button disappears later, the title above it gets the
 * focus.
 */
export function ScreenFocus() {
  const marker = useRef<View>(null)
  /** With its ancestors, because it may be gone later */
  const lastPressed = useRef<HTMLElement[]>([])
  const isFocused = useIsFocused()
  useEffect(() => {
    const { parentElement: screen } = marker.current as unknown as HTMLElement
    if (!isFocused || !screen) return
    // Safari doesn't focus pressed buttons. Fields are left out, because they would open the keyboard.
    const remember = ({ target }: Event) => {
      const button = (target as Element).closest<HTMLElement>('a, button, [tabindex]')
      if (button) lastPressed.current = withAncestors(button)
    }
    screen.addEventListener('focusin', remember)
    screen.addEventListener('click', remember, true)
    const stopKeeping = keepFocus(screen, lastPressed)
    return () => {
      stopKeeping()
      screen.removeEventListener('focusin', remember)
      screen.removeEventListener('click', remember, true)
    }
  }, [isFocused])
  return <View ref={marker} style={{ position: 'absolute' }} />
}

function keepFocus(screen: HTMLElement, lastPressed: { current: HTMLElement[] }) {
  let hasOpened = false
  const observer = new MutationObserver(check)
  observer.observe(document.body, { childList: true, subtree: true })
  check()
  return () => observer.disconnect()

  /** At first, it waits until the screen has a title, and until no sheet has the focus. */
  function check() {
    const focused = document.activeElement === document.body ? null : document.activeElement
    const [button] = lastPressed.current
    // A press beside a field also takes the focus away: that is no loss.
    const isLost = hasOpened ? !focused && button && !isVisible(button) : !focused || !isVisible(focused)
    if (isLost && !(button && focus(button)))
      [...lastPressed.current, screen].some(place => Array.from(place.querySelectorAll('h1')).some(focusTitle))
    hasOpened ||= screen.contains(document.activeElement)
  }
}

/** Hidden tabs still have their layout. */
const isVisible = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility !== 'hidden'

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
