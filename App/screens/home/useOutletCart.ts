import { useEffect } from 'react'
import { getAppState, useAppState } from '../../core/AppContext'
import { restartApp } from '../../platform/appUpdate'
import { onStorageFromOtherTab } from '../../platform/otherTabs'
import { sameId } from '../../records/readers'
import { takeStoredLines } from '../../services/cart/cartLines'
import { loadCart, markStale } from '../../services/cart/cartSync'
import { readSavedOutlet } from '../../services/outlets/savedOutlet'
import { afterPayment } from '../../services/payments/isPaymentOpen'

/** Restores the cart: first the lines stored on the device, then those of the server for the current outlet. */
export function useOutletCart() {
  const outletId = useAppState(({ currentStoreData: outlet }) => outlet && outlet.id)
  const isSignedIn = useAppState(state => state.isLoggedIn)
  useEffect(() => {
    // Stored lines are only needed after a restart: those in the app are never older.
    const isRestored = getAppState().addedMenuItems.length ? Promise.resolve() : takeStoredLines()
    if (outletId && isSignedIn) void isRestored.then(loadCart)
  }, [outletId, isSignedIn])
  useEffect(() => onStorageFromOtherTab('added_menu_items', followLines), [])
  useEffect(() => onStorageFromOtherTab('store_data', () => void followOutlet()), [])
}

/** Another tab has changed the lines, and maybe the server's order too: that is reloaded before the next change. */
function followLines() {
  markStale()
  void takeStoredLines()
}

/** Browser tabs share the stored cart, which belongs to one outlet: if one tab switches outlets, the others restart. */
async function followOutlet() {
  const saved = await readSavedOutlet()
  const { currentStoreData: current } = getAppState()
  if (current && !sameId(saved?.id, current.id)) afterPayment(restartApp)
}
