import { CommonActions, type NavigationState, useIsFocused } from '@react-navigation/native'
import { Activity, type ReactNode, useState } from 'react'
import { isBrowser } from '../platform/phoneOs'
import { NavigationService, type Params } from './NavigationService'
import type { RouteName } from './routes'

const PRERENDERED = 'ahead'
let keyCount = 0

/**
 * After a pause (ms) the screen becomes the whole stack. Browsers draw it in the meantime, below the others: this is not
 * for screens with a field that takes the focus at once.
 */
export function navigateAndResetAfter<Name extends RouteName>(delay: number, name: Name, ...params: Params<Name>) {
  if (!isBrowser) return void setTimeout(() => NavigationService.navigateAndReset(name, ...params), delay)
  const route = { key: `${PRERENDERED}${keyCount++}`, name, params: params[0] }
  setStack(routes => [route, ...routes])
  setTimeout(() => setStack(() => [route]), delay)
}

type Stack = NavigationState['routes']
/** Screens that stay in the stack stay as they are. */
function setStack(change: (routes: Stack) => Stack) {
  const navigator = NavigationService.getNavigator()
  const state = navigator?.getRootState()
  if (!state) return // Not drawn yet
  const routes = change(state.routes)
  navigator?.dispatch(CommonActions.reset({ ...state, index: routes.length - 1, routes }))
}

/** Around each screen: one that is drawn ahead asks and tells nobody anything until it opens. */
export const hideUntilFocused = (key: string, screen: ReactNode) =>
  key.startsWith(PRERENDERED) ? <HiddenUntilFocused>{screen}</HiddenUntilFocused> : screen

function HiddenUntilFocused({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const [hasOpened, setOpened] = useState(isFocused)
  if (isFocused && !hasOpened) setOpened(true)
  return <Activity mode={hasOpened ? 'visible' : 'hidden'}>{children}</Activity>
}
