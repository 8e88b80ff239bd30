import { UPDATE_REFRESH_HOME } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, subscribeToAppState } from '../../core/AppContext'

/** Makes the home screen, and the screen in front, load again what an order can have changed. */
export const reportOrderChange = () => dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })

function hasSignal() {
  const { refreshHome, refreshPastOrders } = getAppState()
  return refreshHome || refreshPastOrders
}

/** Calls the listener once for each change, before the home screen clears the signals. */
export function onOrderChange(listener: () => void): () => void {
  let hadSignal = hasSignal()
  return subscribeToAppState(() => {
    const isNew = hasSignal() && !hadSignal
    hadSignal = hasSignal()
    if (isNew) listener()
  })
}
