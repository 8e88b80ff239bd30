import type { Loose, ServerReply } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'
import { API_CALL_TYPE } from './ApiUrls'
import { makeApiCall } from './makeApiCall'

export function toFormData(fields: Record<string, Loose>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''))
  return form
}

export const delay = (time: number) => new Promise<undefined>(resolve => setTimeout(resolve, time))

/** Nothing comes back when the work takes longer than this time (ms). */
export async function withTimeout<Result>(time: number, work: Promise<Result>): Promise<Result | undefined> {
  let patience: ReturnType<typeof setTimeout> | undefined
  const end = new Promise<undefined>(resolve => (patience = setTimeout(() => resolve(undefined), time)))
  try {
    return await Promise.race([work, end])
  } finally {
    clearTimeout(patience)
  }
}

/** After this time an answer counts as lost (ms): some connections never end by themselves. */
export const REQUEST_TIMEOUT_MS = 15_000

type Question = FormData | URLSearchParams | string

/** Asks the platform; nothing comes back when the answer was lost. With a form or a text it is a POST. */
export const fetchReply = <Reply>(address: string | undefined, body?: Question): Promise<Reply | undefined> =>
  withTimeout(REQUEST_TIMEOUT_MS, fetchReplyWithoutTimeout<Reply>(address, body))

/**
 * The same for as long as the connection lasts: for big files, and for what changes an order, which nobody may touch
 * while the change can still arrive.
 */
export function fetchReplyWithoutTimeout<Reply>(
  address: string | undefined,
  body?: Question,
): Promise<Reply | undefined> {
  const method = body ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
  const isUrlEncoded = body instanceof URLSearchParams
  return new Promise(
    resolve =>
      void makeApiCall<Reply>(method, address, resolve, () => resolve(undefined), body, body, null, isUrlEncoded),
  )
}

/** An answer that doesn't say how it went, such as the page of a proxy, is as good as lost. */
export const isValidReply = (reply?: ServerReply | null): boolean => isValidVal(reply?.status)
