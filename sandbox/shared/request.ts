import type { IncomingMessage } from 'node:http'

export type SentFile = { fileName: string; bytes: Buffer }

export type SandboxRequest = {
  method: string
  /** Like client/cart: without slashes at its ends, and without double ones */
  path: string
  query: string
  /** By names in lower case */
  headers: Record<string, string>
  /** Fields of the query and the body. If a name is sent twice, the last value counts. */
  fields: Record<string, string | undefined>
  /** All fields in the order sent, including repeated names */
  fieldList: [name: string, value: string][]
  files: Record<string, SentFile | undefined>
  /** Undefined unless the body is JSON */
  json: unknown
  /** Parts of the path, by the names in the route */
  params: Record<string, string | undefined>
  /** The origin that the request was sent to */
  origin: string
}

const MAX_BODY_BYTES = 30 * 1024 * 1024

export async function readRequest(message: IncomingMessage): Promise<SandboxRequest> {
  const [path = '', ...queryParts] = (message.url ?? '').split('?')
  const query = queryParts.join('?')
  const body = parseBody(await readBody(message))
  const fieldList = [...new URLSearchParams(query), ...body.fieldList]
  return {
    method: message.method ?? 'GET',
    path: path.split('/').filter(Boolean).join('/'),
    query,
    headers: Object.fromEntries(Object.entries(message.headers).map(([name, value]) => [name, String(value)])),
    fields: Object.fromEntries(fieldList),
    fieldList: fieldList,
    files: body.files,
    json: body.json,
    params: {},
    origin: originOf(message),
  }
}

async function readBody(message: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = []
  let size = 0
  for await (const part of message) {
    size += part.length
    if (size > MAX_BODY_BYTES) throw new Error('The request is too large.')
    parts.push(part)
  }
  return Buffer.concat(parts)
}

type Body = Pick<SandboxRequest, 'fieldList' | 'files' | 'json'>

/** Looks at the body itself, since some JSON is labelled as a form. */
function parseBody(bytes: Buffer): Body {
  const text = bytes.toString()
  if (/^\s*--/.test(text)) return parseForm(bytes)
  if (/^\s*[{[]/.test(text)) return parseJson(text)
  return { fieldList: [...new URLSearchParams(text.trim())], files: {}, json: undefined }
}

function parseJson(text: string): Body {
  let json: unknown
  try {
    json = JSON.parse(text)
  } catch {
    return { fieldList: [], files: {}, json: undefined }
  }
  const asText = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value))
  return { fieldList: Object.entries(json as object).map(([name, value]) => [name, asText(value)]), files: {}, json }
}

function parseForm(bytes: Buffer): Body {
  // Latin-1 has one character for each byte, so images stay intact.
  const text = bytes.toString('latin1').trimStart()
  const boundary = text.slice(0, text.search(/\r?\n|$/))
  const body: Body = { fieldList: [], files: {}, json: undefined }
  for (const part of text.split(boundary).slice(1)) {
    const gap = /\r?\n\r?\n/.exec(part)
    if (!gap) continue
    const head = part.slice(0, gap.index)
    const content = part.slice(gap.index + gap[0].length).replace(/\r?\n$/, '')
    const name = decodeUtf8(/;\s*name="([^"]*)"/i.exec(head)?.[1])
    const fileName = /;\s*filename="([^"]*)"/i.exec(head)?.[1]
    if (!name) continue
    if (fileName === undefined) body.fieldList.push([name, decodeUtf8(content)])
    else {
      body.files[name] = { fileName: decodeUtf8(fileName), bytes: Buffer.from(content, 'latin1') }
      body.fieldList.push([name, decodeUtf8(fileName)])
    }
  }
  return body
}

const decodeUtf8 = (bytes = '') => Buffer.from(bytes, 'latin1').toString()

/** Requests to the subdomains "www." and "dine." reach this sandbox too. */
function originOf({ headers, socket }: IncomingMessage): string {
  const secure = headers['x-forwarded-proto'] === 'https'
  const host = /^[\w.:[\]-]+$/.exec(headers.host ?? '')?.[0] ?? `localhost:${socket.localPort}`
  return `${secure ? 'https' : 'http'}://${host.replace(/^(www|dine)\./, '')}`
}
