import { showFailure } from '../../../platform/toasts'
import type { ShopAccountReply } from '../../../records/legacy'
import { fetchReply } from '../../../services/api/fetchReply'
import { useBusy } from '../../../services/timing/useBusy'

/** Sends one form at a time. `send` shows refusals itself, and then returns undefined. */
export function useEmailAccount() {
  const { isBusy: loading, runIfIdle } = useBusy()

  const send = (url: string, fields: [name: string, value: string][]) =>
    runIfIdle(async () => {
      const form = new FormData()
      for (const [name, value] of fields) form.append(name, value)
      const reply = await fetchReply<ShopAccountReply>(url, form)
      if (reply && !reply.error) return reply
      showFailure(reply?.error)
      return undefined
    })
  return { loading, send }
}
