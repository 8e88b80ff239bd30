import { useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import { checkTableById, storeTable, tableIdFromQr } from '../../services/outlets/tableCheck'
import { type ScanFlow, useWayOut } from './scanFlow'

/** The scanner names a code as long as it sees it: after each reading it is deaf for this time (ms). */
const SCAN_COOLDOWN_MS = 5000
/** Time to look at a refusal, and at the tick that says "accepted". */
const RETRY = 2000
const CELEBRATION = 1500

type Stage = 'scanning' | 'checking' | 'accepted'

/** From a code in view to a table that the platform knows. Leaving the screen ends it, whatever is under way. */
export function useTableScan(flow: ScanFlow) {
  const [stage, setStage] = useState<Stage>('scanning')
  const deafUntil = useRef(0)
  const { leave, isLeft } = useWayOut(() => flow.showSelectOrderTypeBottomSheet?.())
  const listenAgain = () => void (deafUntil.current = Date.now() + RETRY)

  async function onCode(text: string) {
    if (isLeft.current || Date.now() < deafUntil.current) return
    deafUntil.current = Date.now() + SCAN_COOLDOWN_MS
    if (!text) return showToast('Unable to detect QR code')
    const tableId = tableIdFromQr(text)
    if (!tableId) {
      listenAgain()
      return showToast('Invalid QR code')
    }
    deafUntil.current = Infinity
    setStage('checking')
    const reply = await checkTableById(tableId)
    if (isLeft.current) return
    const table = reply?.details?.[0]
    // The number only: the text "1" is a refusal.
    if (reply?.status !== 1 || !table) {
      setStage('scanning')
      listenAgain()
      return showFailure(reply?.msg)
    }
    setStage('accepted')
    setTimeout(() => void sitDown(tableId, table), CELEBRATION)
  }

  async function sitDown(tableId: string, table: { tableName?: string; server_name?: string }) {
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
