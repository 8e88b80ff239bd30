import type { Loose, PlatformReply } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'
import { API_CALL_TYPE } from './ApiUrls'
import { makeApiCall } from './makeApiCall'

export function formOf(fields: Record<string, Loose>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''))
  return form
}

export const pause = (time: number) => new Promise<undefined>(resolve => setTimeout(resolve, time))

/** Nothing comes back when the work takes longer than this time (ms). */
export async function within<Result>(time: number, work: Promise<Result>): Promise<Result | undefined> {
  let patience: ReturnType<typeof setTimeout> | undefined
  const end = new Promise<undefined>(resolve => (patience = setTimeout(() => resolve(undefined), time)))
  try {
    return await Promise.race([work, end])
  } finally {
    clearTimeout(patience)
  }
}

/** After this time an answer counts as lost (ms): some connections never end by themselves. */
export const PATIENCE = 15_000

/** Asks the platform; nothing comes back when the answer was lost. With a form or a text it is a POST. */
export function ask<Reply>(address: string | undefined, body?: FormData | string): Promise<Reply | undefined> {
  const method = body ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
  const answer = new Promise<Reply | undefined>(
    resolve => void makeApiCall<Reply>(method, address, resolve, () => resolve(undefined), body),
  )
  return within(PATIENCE, answer)
}

/** An answer that doesn't say how it went, such as the page of a proxy, is as good as lost. */
export const isClear = (reply?: PlatformReply | null): boolean => isValidVal(reply?.status)
