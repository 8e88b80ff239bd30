import { useRef, useState } from 'react'
import type { FlatList } from 'react-native'
import type { ResultSheetData } from '../../Components/sheets/ResultBottomSheet'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { showFailure } from '../../platform/toasts'
import type { DeliveryAddress } from '../../records/address'
import { switchToNearestOutletForAddress } from '../../services/outlets/nearestOpenOutlet'
import { useNoOutletBanner } from './NoOutletBanner'

const NONE_NEAR_ADDRESS = { status: 0, msg: "Oops! We couldn't locate any outlets near this place." }

/** What both selectors share: the outlet for a saved address, and the one for the current position. */
export function useOutletSelector(params: Routes['StoreSelectorScreenNew'], isFocused: () => boolean) {
  const banner = useNoOutletBanner(params?.showNoNearestOutletMsg)
  const [isSearching, setIsSearching] = useState(false)
  const [result, setResult] = useState<ResultSheetData | null>(null)
  const list = useRef<FlatList>(null)
  const isBusy = useRef(false)

  async function pickAddress(address: DeliveryAddress) {
    if (isBusy.current) return
    isBusy.current = true
    setIsSearching(true)
    const isFound = await switchToNearestOutletForAddress(address, isFocused)
    setIsSearching(false)
    // Until the home screen opens, another press would start a second switch.
    isBusy.current = isFound === true && isFocused()
    if (isFound || !isFocused()) return
    if (isFound === undefined) showFailure()
    else setResult(NONE_NEAR_ADDRESS)
  }

  const locate = () =>
    NavigationService.navigate(Screens.LocationLoadingScreen, {
      isCurrentLocationCta: true,
      noOutletFoundCallback: noneFound => {
        if (!noneFound) return
        banner.shake()
        list.current?.scrollToOffset({ offset: 0 })
      },
    })

  return { banner, isSearching, result, list, pickAddress, locate, closeResult: () => setResult(null) }
}

export type OutletSelector = ReturnType<typeof useOutletSelector>
