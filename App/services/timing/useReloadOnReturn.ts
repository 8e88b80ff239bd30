import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { whenSheetsAreClosed } from '../../core/openSheets'
import { onOnline } from '../../platform/connection'
import { isStale, onReturnToApp } from './customerReturn'

type ReloadOptions = {
  /** Also reloads when the customer returns from another screen. Off for tabs, which load at each focus anyway. */
  onFocus?: boolean
  /** Also reloads below a sheet, another screen or another tab. */
  whileCovered?: boolean
}

/**
 * Loads the data of a screen again if the customer returns to it after half an hour. `reload` must leave the old
 * content on the screen meanwhile. If it resolves to false, it runs again at the next return, or when the phone is back
 * online.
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
    let isOpen = true
    async function reloadIfStale() {
      const isHidden = !whileCovered && navigation?.isFocused() === false
      if (!isOpen || isHidden || !isStale(loadedAt)) return
      const previousLoad = loadedAt
      loadedAt = Date.now()
      const isLoaded = await latestReload.current()
      if (isLoaded === false) loadedAt = previousLoad
    }
    const check = whileCovered ? reloadIfStale : () => whenSheetsAreClosed(reloadIfStale)
    const stops = [onReturnToApp(check), onOnline(check), onFocus && navigation?.addListener('focus', check)]
    return () => {
      isOpen = false
      stops.forEach(stop => stop && stop())
    }
  }, [navigation, onFocus, whileCovered])
}
