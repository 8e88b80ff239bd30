import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { ScreenStateOverlay } from '../Components/states/ScreenStateOverlay'

/** A screen whose file comes when it is first opened, or has been fetched ahead. */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let LoadedScreen: ComponentType<Props> | undefined

  async function preload() {
    if (LoadedScreen) return
    const found = await load()
    LoadedScreen = found
  }

  function LazyScreen(props: Props) {
    const [failure, setFailure] = useState<Error>()
    const [, rerender] = useReducer((count: number) => count + 1, 0)
    const Screen = LoadedScreen
    useEffect(() => {
      // Drawn ahead, this runs only when the screen opens. The file may have come since, and nobody has drawn it.
      if (!Screen) preload().then(rerender, setFailure)
      // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
    }, [])
    // The guard around every screen says so, with a way to try again and a way back.
    if (failure) throw failure
    return Screen ? <Screen {...props} /> : <ScreenStateOverlay showLoader />
  }
  return Object.assign(LazyScreen, { preload })
}
