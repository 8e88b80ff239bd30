import { UPDATE_DISABLE_LOCATION_MODAL } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'

/**
 * Where the customer is has been settled: an outlet was chosen, the question answered, or they are on their way to
 * something else. Until the next start the home screen doesn't ask for their location, and may show its offers.
 */
export const suppressLocationPrompt = () =>
  dispatchAction({ type: UPDATE_DISABLE_LOCATION_MODAL, disableLocationModal: true })
