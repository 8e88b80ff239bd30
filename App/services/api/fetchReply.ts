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

/** Returns undefined if the work takes longer than this time (ms). The work itself goes on. */
export async function withTimeout<Result>(time: number, work: Promise<Result>): Promise<Result | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<undefined>(resolve => (timer = setTimeout(() => resolve(undefined), time)))
  try {
    return await Promise.race([work, timeout])
  } finally {
    clearTimeout(timer)
  }
}

export const REQUEST_TIMEOUT_MS = 15_000

/**
 * The usual way to send a request. With a body it is a POST. Returns undefined if the reply is an error or neither an
 * object nor a list, such as one that was cut off, or if there was none in time; the request is then aborted.
 */
export function fetchReply<Reply>(
  url: string | undefined,
  body?: FormData | URLSearchParams | string,
  timeout = REQUEST_TIMEOUT_MS,
  extraHeaders: Record<string, string> | null = null,
): Promise<Reply | undefined> {
  const method = body ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
  const isUrlEncoded = body instanceof URLSearchParams
  return new Promise(resolve => {
    const onReply = (reply: Reply) => resolve(typeof reply === 'object' ? reply : undefined)
    const onFailure = () => resolve(undefined)
    void makeApiCall<Reply>(
      method,
      url,
      onReply,
      onFailure,
      body,
      body,
      extraHeaders,
      isUrlEncoded,
      false,
      false,
      false,
      timeout,
    )
  })
}

/** Returns false for a reply without a status, such as a proxy's: treat it as lost. */
export const isValidReply = (reply?: ServerReply | null): boolean => isValidVal(reply?.status)
