import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { UPDATE_CURRENT_PAYMENT_DATA, UPDATE_HIDE_PROMOS_NUDGE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../core/AppContext'
import type { ExplorePacksReply, MyPacksReply, PackRecord, PacksConfiguration } from '../../records/pack'
import { isOn } from '../../records/readers'
import { GET_EXPLORE_PACKS_API } from '../../services/api/ApiUrls'
import { isValidReply } from '../../services/api/fetchReply'
import { newestOnly, stillCurrent } from '../../services/api/replyGuards'
import { postPacksRequest } from '../../services/packs/postPacksRequest'
import { loadActivePacks } from '../../services/packs/activePacks'
import { loadMyPacks } from '../../services/packs/myPacks'
import { readPacksCart } from '../../services/packs/packsCart'
import { useReloadOnReturn } from '../../services/timing/useReloadOnReturn'

/** "1": packs on offer; "2": the customer's own */
export type PacksTab = '1' | '2'

const requestPacks = (tab: PacksTab): Promise<(ExplorePacksReply & MyPacksReply) | undefined> =>
  tab === '2' ? loadMyPacks() : postPacksRequest<ExplorePacksReply>(GET_EXPLORE_PACKS_API())

const hasJustBought = () => Boolean(getAppState().currentPaymentData?.vuzezuLocker)
const ownsPacks = () => Boolean(getAppState().purchasedPacksResponse.itemDetails?.length)

/** Loads the packs of the selected tab: each time the home screen's tab is focused, or once for a page. */
export function usePacks(isPage: boolean) {
  const [tab, setTab] = useState<PacksTab>(() => (hasJustBought() || ownsPacks() ? '2' : '1'))
  /** Undefined until the tab's packs have been loaded */
  const [packs, setPacks] = useState<PackRecord[]>()
  const [configuration, setConfiguration] = useState<PacksConfiguration>()
  const [waitsFor, setWaitsFor] = useState<'' | 'screen' | 'tab' | 'refresh'>('screen')
  const [startLoad] = useState(newestOnly)
  const outletId = useAppState(state => (state.currentStoreData ? state.currentStoreData.id : undefined))

  /** Returns false if there was no reply. */
  async function load(wanted: PacksTab): Promise<boolean> {
    const [isNewest, isCurrent] = [startLoad(), stillCurrent()]
    const reply = await requestPacks(wanted)
    // Drop replies for another tab or outlet; repeat the request if the customer has changed.
    if (!isNewest()) return true
    if (!isCurrent()) return load(wanted)
    if (isOn(reply?.status)) {
      setPacks((wanted === '2' ? reply?.itemDetails : reply?.pack_list) ?? [])
      setConfiguration(known => reply?.configuration_list ?? known)
    } else if (isValidReply(reply)) setPacks(known => known ?? [])
    setWaitsFor('')
    return isValidReply(reply)
  }
  function select(next: PacksTab) {
    setTab(next)
    setPacks(undefined)
    setWaitsFor('tab')
    void load(next)
  }

  useEffect(() => {
    setWaitsFor('screen')
    void load(tab)
    // The home feed loads the customer's own packs only if it shows them.
    if (!getAppState().purchasedPacksResponse.status) void loadActivePacks()
    // Packs in the cart may have been paid since.
    void readPacksCart()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each outlet
  }, [outletId])

  function handleFocus() {
    if (!isPage) dispatchAction({ type: UPDATE_HIDE_PROMOS_NUDGE, hidePromosNudge: true })
    if (hasJustBought()) {
      dispatchAction({ type: UPDATE_CURRENT_PAYMENT_DATA, currentPaymentData: null })
      void loadActivePacks()
      if (tab !== '2') return select('2')
    }
    if (!isPage && packs) void load(tab)
  }
  const latestHandleFocus = useRef(handleFocus)
  latestHandleFocus.current = handleFocus
  useFocusEffect(useCallback(() => latestHandleFocus.current(), []))
  useReloadOnReturn(() => load(tab), { onFocus: isPage, reloadsOnOrderChange: true })

  return {
    tab,
    packs,
    configuration,
    waitsFor,
    select,
    refresh() {
      setWaitsFor('refresh')
      void load(tab)
    },
    retry: () => select(tab),
  }
}
