import { useEffect, useRef, useState } from 'react'
import { EmailChoice } from '../../../Components/inputs/EmailChoice'
import { readGoogleAccounts } from '../../../platform/deviceAccounts'
import type { DeviceAccount } from '../../../platform/deviceAccounts.types'

type DeviceEmailProps = { email: string; onChoose: (email: string) => void }

/** Offers the e-mail addresses of the phone's accounts. A single one is filled in at once. */
export function DeviceEmail({ email, onChoose }: DeviceEmailProps) {
  const [accounts, setAccounts] = useState<DeviceAccount[]>([])
  const latestOnChoose = useRef(onChoose)
  latestOnChoose.current = onChoose

  useEffect(() => {
    let isGone = false
    function offer(found: DeviceAccount[]) {
      if (isGone) return
      if (found.length > 1) setAccounts(found)
      else if (found[0]) latestOnChoose.current(found[0].name)
    }
    readGoogleAccounts().then(offer, () => {})
    return () => void (isGone = true)
  }, [])

  const close = () => setAccounts([])
  function choose(name: string) {
    onChoose(name)
    close()
  }
  return accounts.length > 0 ? (
    <EmailChoice accounts={accounts} chosen={email} onChoose={choose} onClose={close} />
  ) : null
}
