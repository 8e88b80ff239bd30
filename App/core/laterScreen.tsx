import { type ComponentType, useEffect, useReducer, useState } from 'react'
import { ScreenStateOverlay } from '../Components/ScreenStateOverlay'

/** A screen whose file comes when it is first opened, or has been fetched ahead. */
export function laterScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let Loaded: ComponentType<Props> | undefined

  async function fetchAhead() {
    if (Loaded) return
    const found = await load()
    Loaded = found
  }

  function LaterScreen(props: Props) {
    const [failure, setFailure] = useState<Error>()
    const [, redraw] = useReducer((count: number) => count + 1, 0)
    useEffect(() => {
      if (!Loaded) fetchAhead().then(redraw, setFailure)
    }, [])
    // The guard around every screen says so, with a way to try again and a way back.
    if (failure) throw failure
    return Loaded ? <Loaded {...props} /> : <ScreenStateOverlay showLoader />
  }
  return Object.assign(LaterScreen, { fetchAhead })
}
