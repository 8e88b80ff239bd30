import { showFailure } from '../../../platform/toasts'
import type { ShopAccountReply } from '../../../records/legacy'
import { fetchReply } from '../../../services/api/fetchReply'
import { useBusy } from '../../../services/timing/useBusy'

/** Sends the forms of accounts that sign in by e-mail, one at a time. Only an answer that isn't a refusal is given. */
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
