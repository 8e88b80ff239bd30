import { useEffect } from 'react'
import { getAppState, useAppState } from '../../core/AppContext'
import { restartApp } from '../../platform/appUpdate'
import { onStorageFromOtherTab } from '../../platform/otherTabs'
import { sameId } from '../../records/readers'
import { takeStoredLines } from '../../services/cart/cartLines'
import { loadCart, markStale } from '../../services/cart/cartSync'
import { readSavedOutlet } from '../../services/outlets/savedOutlet'
import { afterPayment } from '../../services/payments/isPaying'

/** Brings back the cart: the lines that only this device knows, then what the platform holds at the current outlet. */
export function useOutletCart() {
  const outletId = useAppState(({ currentStoreData: outlet }) => outlet && outlet.id)
  const isSignedIn = useAppState(state => state.isLoggedIn)
  useEffect(() => {
    // The lines in the app are never older than the stored ones: those serve only after a restart.
    const isRestored = getAppState().addedMenuItems.length ? Promise.resolve() : takeStoredLines()
    if (outletId && isSignedIn) void isRestored.then(loadCart)
  }, [outletId, isSignedIn])
  useEffect(() => onStorageFromOtherTab('added_menu_items', followLines), [])
  useEffect(() => onStorageFromOtherTab('store_data', () => void followOutlet()), [])
}

/** An open cart shows what it was before: it is read again before anything else is done with it. */
function followLines() {
  markStale()
  void takeStoredLines()
}

/** Tabs share the stored cart, which belongs to one outlet: what is chosen in one of them is chosen in all. */
async function followOutlet() {
  const saved = await readSavedOutlet()
  const { currentStoreData: current } = getAppState()
  if (current && !sameId(saved?.id, current.id)) afterPayment(restartApp)
}
