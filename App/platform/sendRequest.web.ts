import type { SendRequest } from './sendRequest.types'

export const sendRequest: SendRequest = async (method, address, headers, body) => {
  const answer = await fetch(address, { method, headers, body })
  return { status: answer.status, text: await answer.text() }
}
