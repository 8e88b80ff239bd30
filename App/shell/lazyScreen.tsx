import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { ScreenStateOverlay } from '../Components/states/ScreenStateOverlay'
import { restartIfOutdated } from '../platform/appUpdate'
import { isPaymentOpen } from '../services/payments/isPaymentOpen'

/** A screen whose file is loaded when it is first opened, or preloaded. */
export function lazyScreen<Props extends { route?: { key: string } }>(load: () => Promise<ComponentType<Props>>) {
  let LoadedScreen: ComponentType<Props> | undefined

  async function preload() {
    if (LoadedScreen) return
    const found = await load()
    LoadedScreen = found
  }

  /** Never interrupts a payment below the screen. A payment page that can't be loaded hasn't started one. */
  async function loadOrRestart(routeKey?: string) {
    try {
      await preload()
    } catch (error) {
      const isRestarting = await (isPaymentOpen(routeKey) ? false : restartIfOutdated())
      if (!isRestarting) throw error
    }
  }

  function LazyScreen(props: Props) {
    const [failure, setFailure] = useState<Error>()
    const [, rerender] = useReducer((count: number) => count + 1, 0)
    const Screen = LoadedScreen
    useEffect(() => {
      // In a pre-rendered screen, effects run only when it opens. The file may be loaded by then, but not rendered.
      if (!Screen) loadOrRestart(props.route?.key).then(rerender, setFailure)
      // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
    }, [])
    // The screen's error boundary shows the failure with "Try Again" and a way back.
    if (failure) throw failure
    return Screen ? <Screen {...props} /> : <ScreenStateOverlay showLoader />
  }
  return Object.assign(LazyScreen, { preload })
}
