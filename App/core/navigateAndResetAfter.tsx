import { CommonActions, type NavigationState, useIsFocused } from '@react-navigation/native'
import { Activity, type ReactNode, useState } from 'react'
import { isBrowser } from '../platform/phoneOs'
import { NavigationService, type Params } from './NavigationService'
import type { RouteName } from './routes'

const PRERENDERED = 'ahead'
let keyCount = 0

/**
 * Replaces the whole stack after a delay (ms). Browsers render the screen in the meantime, below the others: don't use
 * it for screens with a field that takes the focus.
 */
export function navigateAndResetAfter<Name extends RouteName>(delay: number, name: Name, ...params: Params<Name>) {
  if (!isBrowser) return void setTimeout(() => NavigationService.navigateAndReset(name, ...params), delay)
  const route = { key: `${PRERENDERED}${keyCount++}`, name, params: params[0] }
  setStack(routes => [route, ...routes])
  setTimeout(() => setStack(() => [route]), delay)
}

type Stack = NavigationState['routes']
/** Screens that stay in the stack keep their state. */
function setStack(change: (routes: Stack) => Stack) {
  const navigator = NavigationService.getNavigator()
  const state = navigator?.getRootState()
  if (!state) return // The navigator isn't ready.
  const routes = change(state.routes)
  navigator?.dispatch(CommonActions.reset({ ...state, index: routes.length - 1, routes }))
}

/** Wraps each screen: the effects of a pre-rendered one run only when it opens. */
export const hideUntilFocused = (key: string, screen: ReactNode) =>
  key.startsWith(PRERENDERED) ? <HiddenUntilFocused>{screen}</HiddenUntilFocused> : screen

function HiddenUntilFocused({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const [hasOpened, setOpened] = useState(isFocused)
  if (isFocused && !hasOpened) setOpened(true)
  return <Activity mode={hasOpened ? 'visible' : 'hidden'}>{children}</Activity>
}
