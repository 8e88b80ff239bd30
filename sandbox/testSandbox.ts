import { type IncomingHttpHeaders, request as sendHttp } from 'node:http'
import type { SendRequest } from '../App/platform/sendRequest.types'
import { startSandbox } from './server'

type Reply = { status: number; headers: IncomingHttpHeaders; text: string }
type RequestOptions = { method?: string; headers?: Record<string, string>; body?: string | Buffer }

/**
 * Starts a sandbox for a test file and resets it before each test. Requests use real HTTP, since `fetch` doesn't work
 * in the app's test environment.
 */
export function openSandbox(webRoot?: string) {
  let sandbox: Awaited<ReturnType<typeof startSandbox>>
  beforeAll(async () => {
    sandbox = await startSandbox({ port: 0, webRoot })
  })
  afterAll(() => sandbox.close())
  beforeEach(() => control('reset'))

  const request = (path: string, { method = 'GET', headers, body }: RequestOptions = {}) =>
    new Promise<Reply>((resolve, reject) => {
      const sending = sendHttp(`${sandbox.origin}/${path}`, { method, headers }, response => {
        const parts: Buffer[] = []
        response.on('data', part => parts.push(part))
        response.on('error', reject)
        response.on('end', () =>
          resolve({ status: response.statusCode!, headers: response.headers, text: Buffer.concat(parts).toString() }),
        )
      })
      sending.on('error', reject)
      sending.end(body)
    })

  const get = async (path: string, headers?: Record<string, string>) =>
    JSON.parse((await request(path, { headers })).text)

  /** Posts fields in a form, as the app does. */
  const post = async (path: string, fields: Record<string, string>, headers?: Record<string, string>) => {
    const parts = Object.entries(fields).map(
      ([name, value]) => `--limit\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
    )
    const type = { 'Content-Type': 'multipart/form-data; boundary=limit' }
    const body = `${parts.join('')}--limit--\r\n`
    return JSON.parse((await request(path, { method: 'POST', headers: { ...type, ...headers }, body })).text)
  }

  /** Replaces the app's `sendRequest`, so that its requests reach this sandbox. */
  const send: SendRequest = async (method, url, headers, body) => {
    const { pathname, search } = new URL(url)
    const path = (pathname + search).slice(1)
    const headerFields = Object.fromEntries(headers)
    if (!(body instanceof FormData)) return request(path, { method, headers: headerFields, body: body ?? undefined })
    const fields: Record<string, string> = {}
    body.forEach((value, name) => (fields[name] = String(value)))
    return { status: 200, text: JSON.stringify(await post(path, fields, headerFields)) }
  }

  const control = async (name: string, instructions: object = {}) =>
    JSON.parse((await request(`sandbox/${name}`, { method: 'POST', body: JSON.stringify(instructions) })).text)

  return { request, get, post, send, control, port: () => Number(new URL(sandbox.origin).port) }
}
