import { useEffect, useState } from 'react'
import { readInstallReferralCode } from './referralCode'

/** The code of a friend, which only new customers are asked for. One that came with the app's installation stays. */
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
