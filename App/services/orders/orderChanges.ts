import { UPDATE_REFRESH_HOME } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, subscribeToAppState } from '../../core/AppContext'
import { MINUTE_MS } from '../texts/dateHelpers'
import { isCustomerPresent } from '../timing/customerReturn'
import { useInterval } from '../timing/useInterval'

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

/**
 * Customers who allow no notifications get no messages about their orders, so this reports a change once a minute. It
 * pauses after two hours without a touch, because some outlets never close an order.
 */
export const useOrderPolling = (isActive: boolean) =>
  useInterval(() => isCustomerPresent() && reportOrderChange(), isActive ? MINUTE_MS : null)
