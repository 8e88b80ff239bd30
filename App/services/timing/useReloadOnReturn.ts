import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { onOnline } from '../../platform/connection'
import { isStale, onReturn } from './customerReturn'

type ReloadOptions = {
  /** Also reloads when the customer returns from another screen. Off for tabs, which load at each focus anyway. */
  onFocus?: boolean
  /** Also reloads while another screen or tab is shown. */
  whileCovered?: boolean
}

/**
 * Loads the data of a screen again if the customer returns to it after half an hour. `reload` must leave the old content
 * on the screen meanwhile. If it resolves to false, it runs again at the next return, or when the phone is back online.
 */
export function useReloadOnReturn(
  reload: () => Promise<unknown>,
  { onFocus = true, whileCovered = false }: ReloadOptions = {},
) {
  const navigation = useContext(NavigationContext)
  const latestReload = useRef(reload)
  latestReload.current = reload
  useEffect(() => {
    let loadedAt = Date.now()
    async function reloadIfStale() {
      if (!isStale(loadedAt) || (!whileCovered && navigation?.isFocused() === false)) return
      const previousLoad = loadedAt
      loadedAt = Date.now()
      const isLoaded = await latestReload.current()
      if (isLoaded === false) loadedAt = previousLoad
    }
    const stops = [
      onReturn(reloadIfStale),
      onOnline(reloadIfStale),
      onFocus && navigation?.addListener('focus', reloadIfStale),
    ]
    return () => stops.forEach(stop => stop && stop())
  }, [navigation, onFocus, whileCovered])
}
