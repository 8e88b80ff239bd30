import { useEffect, useRef } from 'react'
import type { IntroProps } from './Intro.types'

/** The page shows the brand itself from its first moment on: nobody waits for it, and it goes with the splash screen. */
export function Intro({ onEnd }: IntroProps) {
  const end = useRef(onEnd)
  useEffect(() => {
    end.current()
    return () => globalThis.document?.getElementById('brand')?.remove()
  }, [])
  return null
}
