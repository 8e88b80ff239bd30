import type { SendRequest } from './sendRequest.types'

export const sendRequest: SendRequest = async (method, url, headers, body, timeout) => {
  // Not `AbortSignal.timeout`, which browsers of 2021 lack.
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), timeout)
  try {
    // Without "no-store" browsers hold a request back while an identical one is pending.
    const response = await fetch(url, { method, headers, body, cache: 'no-store', signal: controller.signal })
    const text = await response.text()
    return { status: response.status, text }
  } finally {
    clearTimeout(timer)
  }
}
