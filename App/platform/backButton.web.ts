import { NavigationService } from '../core/NavigationService'

// The stack of screens stays in memory. The page keeps one spare entry in the browser's history: "back" steps off
// it, is offered to the handlers and then to the stack, and the page steps forward onto it again.
const SPARE_ENTRY = 'spare'
const handlers: (() => boolean)[] = []

/** Calls the handler when the browser's back button is pressed, newest first; true means that it has dealt with it. */
export function onBackPress(handler: () => boolean): () => void {
  handlers.push(handler)
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}

export const leaveApp = () => history.go(-2)

function leaveScreen(): boolean {
  const navigator = NavigationService.getNavigator()
  if (!navigator?.canGoBack()) return false
  navigator.goBack()
  return true
}

/** Offers a press of "back" to the handlers; true when one has dealt with it. */
export const pressBack = () => [...handlers].reverse().some(handler => handler())

addEventListener('click', () => history.state === SPARE_ENTRY || history.pushState(SPARE_ENTRY, '', '/'), true)
addEventListener('popstate', () => {
  if (history.state === SPARE_ENTRY) return
  if (pressBack() || leaveScreen()) history.forward()
  else history.back()
})
