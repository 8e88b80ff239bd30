import { useRef, useState } from 'react'
import type { WalletDetailsReply } from '../../records/reward'
import { fetchReply } from '../../services/api/fetchReply'
import { newestOnly, stillCurrent } from '../../services/api/replyGuards'
import { nextLevel } from '../../services/loyalty/coinProgramme'
import { walletUrl } from '../../services/loyalty/walletUrl'
import { applyWalletDetailsReply, type Wallet } from './walletReply'

/** Keeps the wallet on the screen if a later load fails. */
export function useWallet() {
  const [wallet, setWallet] = useState<Wallet>()
  /** The server's message if it refuses to send the wallet */
  const [refusal, setRefusal] = useState<string>()
  const [isLoading, setIsLoading] = useState(true)
  const [isRefreshing, setIsRefreshing] = useState(false)
  const [openLevel, setOpenLevel] = useState('1')
  const [startLoad] = useState(newestOnly)
  const hasWallet = useRef(false)

  async function loadWalletDetails(silent?: boolean) {
    const [isNewest, isCurrent] = [startLoad(), stillCurrent()]
    if (!silent) setIsLoading(true)
    const url = await walletUrl()
    const reply = await fetchReply<WalletDetailsReply>(url)
    if (!isNewest()) return
    setIsLoading(false)
    setIsRefreshing(false)
    if (!reply || !isCurrent()) return false
    const found = applyWalletDetailsReply(reply)
    setRefusal(found ? undefined : reply.msg)
    if (!found) return false
    hasWallet.current = true
    setWallet(found)
    // If the customer's level hasn't changed, the one that they have opened stays open.
    const next = nextLevel(found.userCurrentLevel)
    if (next !== nextLevel(wallet?.userCurrentLevel)) setOpenLevel(next)
  }
  return {
    wallet,
    refusal,
    isLoading,
    isRefreshing,
    openLevel,
    setOpenLevel,
    load: () => void loadWalletDetails(),
    /** Keeps the wallet on the screen while it loads. */
    refresh: () => void loadWalletDetails(hasWallet.current),
    /** Loads without a spinner, and resolves to false if that fails. */
    reload: () => loadWalletDetails(true),
    pullToRefresh() {
      setIsRefreshing(true)
      void loadWalletDetails(true)
    },
  }
}
