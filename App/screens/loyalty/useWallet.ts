import { useRef, useState } from 'react'
import { getAppState } from '../../core/AppContext'
import type { WalletDetailsReply } from '../../records/reward'
import { API_CALL_TYPE, GET_WALLET_DETAILS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { newestOnly, stillCurrent } from '../../services/api/replyGuards'
import { nextLevel } from '../../services/loyalty/coinProgramme'
import { getUserData } from '../../services/storage/storageHelpers'
import { applyWalletDetailsReply, type Wallet } from './walletReply'

/** The address of the customer's wallet at the current outlet */
export async function walletAddress(): Promise<string> {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  return GET_WALLET_DETAILS_API(outlet ? outlet.id : '', user?.contactMappingId, user?.token, user?.phone)
}

/** The customer's coins, level and rewards. What is shown stays when a later load fails. */
export function useWallet() {
  const [wallet, setWallet] = useState<Wallet>()
  const [isLoading, setIsLoading] = useState(true)
  const [isRefreshing, setIsRefreshing] = useState(false)
  const [openLevel, setOpenLevel] = useState('1')
  const [newestLoad] = useState(newestOnly)
  const hasWallet = useRef(false)

  async function loadWalletDetails(silent?: boolean) {
    const [isNewest, isCurrent] = [newestLoad(), stillCurrent()]
    if (!silent) setIsLoading(true)
    const address = await walletAddress()
    const apply = (reply: WalletDetailsReply) => {
      if (!isNewest() || !isCurrent()) return
      const found = applyWalletDetailsReply(reply)
      if (!found) return
      hasWallet.current = true
      setWallet(found)
      setOpenLevel(nextLevel(found.userCurrentLevel))
    }
    await makeApiCall(API_CALL_TYPE.GET_CALL, address, apply, () => {})
    if (!isNewest()) return
    setIsLoading(false)
    setIsRefreshing(false)
  }
  return {
    wallet,
    isLoading,
    isRefreshing,
    openLevel,
    setOpenLevel,
    load: () => void loadWalletDetails(),
    /** Leaves what is shown in its place */
    refresh: () => void loadWalletDetails(hasWallet.current),
    pull() {
      setIsRefreshing(true)
      void loadWalletDetails(true)
    },
  }
}
