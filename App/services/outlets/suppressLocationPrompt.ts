import { UPDATE_DISABLE_LOCATION_MODAL } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'

/**
 * Until the next start, the home screen no longer asks for the position, and may show its offers. Call this after an
 * outlet was chosen, the prompt was answered, or the customer went on to something else.
 */
export const suppressLocationPrompt = () =>
  dispatchAction({ type: UPDATE_DISABLE_LOCATION_MODAL, disableLocationModal: true })
