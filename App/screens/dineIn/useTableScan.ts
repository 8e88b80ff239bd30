import { useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import { checkTableById, storeTable, tableIdFromQr } from '../../services/outlets/tableCheck'
import { type ScanFlow, useLeaveOnce } from './scanFlow'

/** The scanner reports a code repeatedly: ignore it for this time. */
const SCAN_COOLDOWN_MS = 5000
/** How long a refusal and the success tick stay visible */
const RETRY_DELAY_MS = 2000
const SUCCESS_MS = 1500

type Stage = 'scanning' | 'checking' | 'accepted'

/** Reads a QR code and verifies its table. Does nothing more after the screen has closed. */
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
    // Only the number 1 means success; the text "1" is a refusal.
    if (reply?.status !== 1 || !table) {
      setStage('scanning')
      resumeSoon()
      return showFailure(reply?.msg)
    }
    // A reload while the tick is visible must not lose the table.
    await storeTable({ tableId, tableNumber: table.tableName })
    setStage('accepted')
    setTimeout(() => finish(table), SUCCESS_MS)
  }

  function finish(table: { tableName?: string; server_name?: string }) {
    if (isLeft.current) return
    isLeft.current = true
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
