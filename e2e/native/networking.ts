import type { PhoneSystem } from '../../scripts/phoneBuild'
import type { Emit } from './nativeModules'

type Body = { string?: string; formData?: { fieldName: string; string: string }[] }
type Request = { method: string; url: string; headers: Record<string, string>; data: Body }

/**
 * Sends the app's requests with Node. On Android the app chooses the id of a request, on iPhones the native side does.
 */
export function networking(system: PhoneSystem, emit: Emit) {
  async function send(id: number, { method, url, headers, data }: Request) {
    try {
      const reply = await fetch(url, { method, headers, body: bodyOf(data) })
      const text = await reply.text()
      emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url])
      emit('didReceiveNetworkData', [id, text])
      emit('didCompleteNetworkResponse', [id, null, false])
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error), false])
    }
  }
  let lastId = 0
  const ios = (request: Request, tellId: (id: number) => void) => {
    tellId(++lastId)
    void send(lastId, request)
  }
  const android = (method: string, url: string, id: number, headers: [string, string][], data: Body) =>
    void send(id, { method, url, headers: Object.fromEntries(headers), data })
  return { sendRequest: system === 'ios' ? ios : android }
}

function bodyOf({ string, formData }: Body) {
  if (!formData) return string
  const form = new FormData()
  for (const part of formData) form.append(part.fieldName, part.string)
  return form
}
