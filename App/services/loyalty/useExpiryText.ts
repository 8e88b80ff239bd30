import { useEffect, useState } from 'react'
import { type ExpiryText, expiryText, msUntilTextChange } from '../texts/expiryText'

/** Like `expiryText`, but updates itself while it is shown. */
export function useExpiryText(until: string | null | undefined, lead: string): ExpiryText | undefined {
  const [renderCount, setRenderCount] = useState(0)
  useEffect(() => {
    const change = msUntilTextChange(until)
    if (change === undefined) return
    const timer = setTimeout(() => setRenderCount(count => count + 1), change)
    return () => clearTimeout(timer)
  }, [until, renderCount])
  return expiryText(until, lead)
}
