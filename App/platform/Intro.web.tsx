import { useEffect, useRef } from 'react'
import type { IntroProps } from './Intro.types'

/** Ends at once, because the page itself shows the brand until the splash screen closes. */
export function Intro({ onEnd }: IntroProps) {
  const end = useRef(onEnd)
  useEffect(() => {
    end.current()
    return () => globalThis.document?.getElementById('brand')?.remove()
  }, [])
  return null
}
