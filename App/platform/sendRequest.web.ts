import type { SendRequest } from './sendRequest.types'

export const sendRequest: SendRequest = async (method, address, headers, body) => {
  // The browser would hold a question back while the same one is unanswered, to share what it keeps.
  const answer = await fetch(address, { method, headers, body, cache: 'no-store' })
  return { status: answer.status, text: await answer.text() }
}
