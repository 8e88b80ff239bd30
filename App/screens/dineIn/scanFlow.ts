import { useEffect, useRef } from 'react'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { onBackPress } from '../../platform/backButton'

export type ScanFlow = NonNullable<ScreenProps<'ScanAndOrderScreen'>['route']['params']>

/**
 * The scan holds one place in the stack, right above whoever began it, so each way out is one step back. `tell` runs
 * before it. However often the arrow and the phone's back button are pressed, the screen is left once; `isLeft` says so
 * to whatever is still under way, also when something else has closed the screen.
 */
export function useLeaveOnce(onLeave: () => void) {
  const isLeft = useRef(false)
  function leave() {
    if (isLeft.current) return
    isLeft.current = true
    onLeave()
    NavigationService.goBack()
  }
  useEffect(() => {
    const stopListening = onBackPress(() => {
      leave()
      return true
    })
    return () => {
      isLeft.current = true
      stopListening()
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- what leaving does is fixed when the screen opens
  }, [])
  return { leave, isLeft }
}
