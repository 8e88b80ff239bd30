import { useEffect, useRef } from 'react'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { useBackPress } from '../../core/useBackPress'

export type ScanFlow = NonNullable<ScreenProps<'ScanAndOrderScreen'>['route']['params']>

/**
 * The steps of the scan replace one another on the stack, so going back always leads to the screen that started it.
 * `onLeave` runs before that. The arrow and the phone's back button leave the screen only once. `isLeft` tells running
 * work that the screen has been closed in any way.
 */
export function useLeaveOnce(onLeave: () => void) {
  const isLeft = useRef(false)
  function leave() {
    if (isLeft.current) return
    isLeft.current = true
    onLeave()
    NavigationService.goBack()
  }
  useBackPress(() => {
    leave()
    return true
  })
  useEffect(
    () => () => {
      isLeft.current = true
    },
    [],
  )
  return { leave, isLeft }
}
