import { useRef, useState } from 'react'
import { showFailure } from '../../../platform/toasts'
import type { ShopAccountReply } from '../../../records/legacy'
import { fetchReply } from '../../../services/api/fetchReply'

/** Sends the forms of accounts that sign in by e-mail, one at a time. Only an answer that isn't a refusal is given. */
export function useEmailAccount() {
  const [loading, setLoading] = useState(false)
  const isBusy = useRef(false)

  async function send(url: string, fields: [name: string, value: string][]) {
    if (isBusy.current) return undefined
    isBusy.current = true
    setLoading(true)
    const form = new FormData()
    for (const [name, value] of fields) form.append(name, value)
    const reply = await fetchReply<ShopAccountReply>(url, form)
    isBusy.current = false
    setLoading(false)
    if (reply && !reply.error) return reply
    showFailure(reply?.error)
    return undefined
  }
  return { loading, send }
}
