import { useEffect } from 'react'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { onBackPress } from '../../platform/backButton'

export type ScanFlow = NonNullable<ScreenProps<'ScanAndOrderScreen'>['route']['params']>

/**
 * The scan holds one place in the stack, right above whoever began it, so each way out is one step back. Without a
 * table the former order type returns.
 */
export function leaveWithoutTable({ showSelectOrderTypeBottomSheet }: ScanFlow) {
  showSelectOrderTypeBottomSheet?.()
  NavigationService.goBack()
}

/** While the screen is open the phone's back button does the same as the arrow. */
export function useBackButton(leave: () => void) {
  useEffect(
    () =>
      onBackPress(() => {
        leave()
        return true
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- what leaving does is fixed when the screen opens
    [],
  )
}
