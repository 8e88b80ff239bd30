import { CommonActions, type NavigationContainerRef, StackActions } from '@react-navigation/native'
import type { RouteName, Routes } from './routes'

type Navigator = NavigationContainerRef<Routes>
/** The parameters are optional if the route needs none. */
export type Params<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : [params: Routes[Name]]

let navigator: Navigator | null = null
const getReadyNavigator = () => (navigator?.isReady() ? navigator : null)

/** Opens and closes all screens. Does nothing until the navigator is ready. */
export const NavigationService = {
  setTopLevelNavigator(next: Navigator | null) {
    navigator = next
  },
  getNavigator: () => navigator,
  /** Adds a new screen, even if the same route is already in the stack. */
  navigate<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(StackActions.push(name, params))
  },
  /** Replaces the whole stack, so that there is no way back. */
  navigateAndReset<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }))
  },
  /** Replaces the focused screen. */
  replace<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
    getReadyNavigator()?.dispatch(StackActions.replace(name, params))
  },
  goBack() {
    if (getReadyNavigator()?.canGoBack()) navigator?.goBack()
  },
  /** Closes the screens above this route. Returns false if it isn't in the stack. */
  returnTo(name: RouteName): boolean {
    const routes = getReadyNavigator()?.getRootState()?.routes ?? []
    const above = routes.length - 1 - routes.findLastIndex(route => route.name === name)
    if (above === routes.length) return false
    if (above > 0) navigator?.dispatch(StackActions.pop(above))
    return true
  },
}
