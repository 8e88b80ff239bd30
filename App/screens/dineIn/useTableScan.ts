import { useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import { checkTableById, storeTable, tableIdFromQr } from '../../services/outlets/tableCheck'
import { type ScanFlow, useLeaveOnce } from './scanFlow'

/** The scanner names a code as long as it sees it: after each reading it is deaf for this time (ms). */
const SCAN_COOLDOWN_MS = 5000
/** Time to look at a refusal, and at the tick that says "accepted". */
const RETRY_DELAY_MS = 2000
const SUCCESS_MS = 1500

type Stage = 'scanning' | 'checking' | 'accepted'

/** From a code in view to a table that the platform knows. Leaving the screen ends it, whatever is under way. */
export function useTableScan(flow: ScanFlow) {
  const [stage, setStage] = useState<Stage>('scanning')
  const ignoreUntil = useRef(0)
  const { leave, isLeft } = useLeaveOnce(() => flow.showSelectOrderTypeBottomSheet?.())
  const resumeSoon = () => void (ignoreUntil.current = Date.now() + RETRY_DELAY_MS)

  async function onCode(text: string) {
    if (isLeft.current || Date.now() < ignoreUntil.current) return
    ignoreUntil.current = Date.now() + SCAN_COOLDOWN_MS
    if (!text) return showToast('Unable to detect QR code')
    const tableId = tableIdFromQr(text)
    if (!tableId) {
      resumeSoon()
      return showToast('Invalid QR code')
    }
    ignoreUntil.current = Infinity
    setStage('checking')
    const reply = await checkTableById(tableId)
    if (isLeft.current) return
    const table = reply?.details?.[0]
    // The number only: the text "1" is a refusal.
    if (reply?.status !== 1 || !table) {
      setStage('scanning')
      resumeSoon()
      return showFailure(reply?.msg)
    }
    setStage('accepted')
    setTimeout(() => void acceptTable(tableId, table), SUCCESS_MS)
  }

  async function acceptTable(tableId: string, table: { tableName?: string; server_name?: string }) {
    if (isLeft.current) return
    isLeft.current = true
    await storeTable({ tableId, tableNumber: table.tableName })
    if (flow.type === 'cart') {
      flow.onRefreshCartHandler?.()
      return NavigationService.goBack()
    }
    NavigationService.replace(Screens.DineInWelcomeScreen, {
      tableNo: table.tableName,
      waiterName: table.server_name,
      onDineInCallback: () => flow.onTableDataReceived?.(table.tableName),
    })
  }
  return { stage, onCode: (text: string) => void onCode(text), leave }
}
