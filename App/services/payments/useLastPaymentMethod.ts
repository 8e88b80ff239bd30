import { useEffect, useState } from 'react'
import type { LastPaymentMethod } from '../../records/payment'
import { loadLastPaymentMethod } from './lastPaymentMethod'

/** Show no pay button until `isMethodKnown`: it would change under the finger into one that pays at once. */
export function useLastPaymentMethod() {
  const [lastMethod, setLastMethod] = useState<LastPaymentMethod>()
  const [isMethodKnown, setIsMethodKnown] = useState(false)
  useEffect(() => {
    void loadLastPaymentMethod()
      .then(setLastMethod)
      .finally(() => setIsMethodKnown(true))
  }, [])
  return { lastMethod, isMethodKnown }
}
