import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { whenSheetsAreClosed } from '../../core/openSheets'
import { onOnline } from '../../platform/connection'
import { onOrderChange } from '../orders/orderChanges'
import { timeSince } from '../texts/dateHelpers'
import { onReturnToApp, STALE_AFTER_MS } from './customerReturn'

type ReloadOptions = {
  /** Also reloads when the customer returns from another screen. Off for tabs, which load at each focus anyway. */
  onFocus?: boolean
  /** Also reloads below a sheet, another screen or another tab. */
  whileCovered?: boolean
  /** The data is stale after this time. */
  maxAgeMs?: number
  /** The data is also stale after a change of an order: for orders, coins and packs. */
  reloadsOnOrderChange?: boolean
}

/**
 * Loads the data of a screen again if the customer returns to it when they are stale: usually after half an hour.
 * `reload` must leave the old content on the screen meanwhile. If it resolves to false, it runs again at the next
 * return, or when the phone is back online.
 */
export function useReloadOnReturn(
  reload: () => Promise<unknown>,
  { onFocus = true, whileCovered = false, maxAgeMs = STALE_AFTER_MS, reloadsOnOrderChange = false }: ReloadOptions = {},
) {
  const navigation = useContext(NavigationContext)
  const latest = useRef({ reload, maxAgeMs })
  latest.current = { reload, maxAgeMs }
  useEffect(() => {
    let loadedAt = Date.now()
    let isOpen = true
    async function reloadIfStale() {
      const isHidden = !whileCovered && navigation?.isFocused() === false
      if (!isOpen || isHidden || timeSince(loadedAt) < latest.current.maxAgeMs) return
      const previousLoad = loadedAt
      loadedAt = Date.now()
      const isLoaded = await latest.current.reload()
      if (isLoaded === false) loadedAt = previousLoad
    }
    const check = whileCovered ? reloadIfStale : () => whenSheetsAreClosed(reloadIfStale)
    function reloadAfterChange() {
      loadedAt = 0
      check()
    }
    const stops = [
      onReturnToApp(check),
      onOnline(check),
      onFocus && navigation?.addListener('focus', check),
      reloadsOnOrderChange && onOrderChange(reloadAfterChange),
    ]
    return () => {
      isOpen = false
      stops.forEach(stop => stop && stop())
    }
  }, [navigation, onFocus, whileCovered, reloadsOnOrderChange])
}
