import type { ServerResponse } from 'node:http'
import type { PushPayload } from '../../App/records/link'
import { resettable } from './resettable'
import { insertOrigin, Stream } from './replies'

type Listener = { token: string; response: ServerResponse; origin: string }

/** Open pages that wait for push messages, each with the token of its device. */
const listeners = new Set<Listener>()
const devices = resettable(() => ({ phones: new Map<string, string>() }))

export const registerDevice = (token: string, phone: string) => void devices.phones.set(token, phone)

export const openPushStream = (token: string, origin: string) =>
  new Stream(response => {
    const listener = { token, response, origin }
    listeners.add(listener)
    response.on('close', () => listeners.delete(listener))
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' })
    response.write(': listening\n\n')
  })

/** Sends a push message to one customer's devices, or to all. Returns how many were listening. */
export function sendPush(data: PushPayload, phone?: string): number {
  const receivers = [...listeners].filter(({ token }) => phone === undefined || devices.phones.get(token) === phone)
  for (const { response, origin } of receivers)
    response.write(`data: ${insertOrigin(JSON.stringify({ data }), origin)}\n\n`)
  return receivers.length
}
