import { useEffect, useState } from 'react'
import { readInstallReferralCode } from './referralCode'

/** Returns undefined for known customers. A code from the app's installation can't be changed. */
export function useReferralCode(isNewCustomer: boolean) {
  const [code, setCode] = useState('')
  const [isFixed, setIsFixed] = useState(false)
  useEffect(() => {
    if (!isNewCustomer) return
    void readInstallReferralCode().then(found => {
      if (!found) return
      setCode(found)
      setIsFixed(true)
    })
  }, [isNewCustomer])
  return isNewCustomer ? { code, isFixed, type: setCode } : undefined
}
