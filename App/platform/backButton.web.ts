// The screens are kept in memory, so the page needs only one extra entry in the browser's history. "Back" leaves this
// entry, a handler or `leaveScreen` deals with it, and the page returns to the entry.
const SPARE_ENTRY = 'spare'
const handlers: (() => boolean)[] = []

/** Adds a handler for the browser's back button. The newest one runs first, and returns true to stop the others. */
export function onBackPress(handler: () => boolean): () => void {
  handlers.push(handler)
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}

export const leaveApp = () => history.go(-2)

let leaveScreen = () => false
/** Sets what happens if no handler has dealt with the press. `leave` returns false on the first screen. */
export const setLeaveScreen = (leave: () => boolean) => void (leaveScreen = leave)

/** Returns true if a handler has dealt with the press. */
export const pressBack = () => [...handlers].reverse().some(handler => handler())

addEventListener('click', () => history.state === SPARE_ENTRY || history.pushState(SPARE_ENTRY, ''), true)
addEventListener('popstate', () => {
  if (history.state === SPARE_ENTRY) return
  if (pressBack() || leaveScreen()) history.forward()
  else history.back()
})
