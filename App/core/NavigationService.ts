import { CommonActions, type NavigationContainerRef, StackActions } from '@react-navigation/native'
import type { RouteName, Routes } from './routes'

type Navigator = NavigationContainerRef<Routes>
/** The parameters may be left out when the route needs none. */
export type Params<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : [params: Routes[Name]]

let navigator: Navigator | null = null
const getReadyNavigator = () => (navigator?.isReady() ? navigator : null)

/** The only way from one screen to another. Before the stack is drawn every move is ignored. */
export const NavigationService = {
  setTopLevelNavigator(next: Navigator | null) {
    navigator = next
  },
  getNavigator: () => navigator,
  /** Always a new screen on top, even when the same route is already in the stack. */
  navigate<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(StackActions.push(name, params))
  },
  /** The new screen becomes the whole stack: nothing is left to go back to. */
  navigateAndReset<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }))
  },
  /** The new screen takes the place of the one on top. */
  replace<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(StackActions.replace(name, params))
  },
  goBack() {
    if (getReadyNavigator()?.canGoBack()) navigator?.goBack()
  },
  /** Closes the screens above the one that bears this name; false when there is none. */
  returnTo(name: RouteName): boolean {
    const routes = getReadyNavigator()?.getRootState()?.routes ?? []
    const above = routes.length - 1 - routes.findLastIndex(route => route.name === name)
    if (above === routes.length) return false
    if (above > 0) navigator?.dispatch(StackActions.pop(above))
    return true
  },
}
