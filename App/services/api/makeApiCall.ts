import { reportError } from '../../platform/crashReports'
import { sendRequest } from '../../platform/sendRequest'
import { normaliseReply } from './normaliseReply'
import { API_CALL_TYPE } from './ApiUrls'
import { fullHeaders, minimalHeaders as fewHeaders } from './requestHeaders'

/** For uploads and for big files such as the menu. */
export const LONG_TIMEOUT_MS = 60_000

/** A record is sent as JSON. */
export type RequestBody = FormData | URLSearchParams | string | object | null

/**
 * The one way to the platform. Both callbacks may be left out; resolves when they have run and the exchange is over.
 *
 * `onSuccess` gets the body of every answer with a status from 200 to 299, refusals included, but no web page. `onFailure` gets
 * everything else, also what `onSuccess` throws. Its message is "Network Error" when there was no connection.
 *
 * The switches act on POST only: `useAltBody` sends `altBody`, labelled URL-encoded; `forceMultipart` labels any body
 * multipart; `minimalHeaders` leaves out the token and the label; `noDefaultHeaders` leaves only `extraHeaders`.
 */
export async function makeApiCall<Reply = unknown>(
  callType: string,
  url: string | undefined,
  onSuccess?: ((reply: Reply) => void) | null,
  onFailure?: ((error: Error) => void) | null,
  body: RequestBody = null,
  altBody: RequestBody = {},
  extraHeaders: Record<string, string> | null = null,
  useAltBody = false,
  forceMultipart = false,
  minimalHeaders = false,
  noDefaultHeaders = false,
  timeout = LONG_TIMEOUT_MS,
): Promise<void> {
  const isPost = callType === API_CALL_TYPE.POST_CALL
  if (!isPost && callType !== API_CALL_TYPE.GET_CALL) return

  function fail(error: unknown) {
    const failure = error instanceof Error ? error : new Error(String(error))
    if (onFailure) return onFailure(failure)
    console.debug(`Error in ${isPost ? 'makePostApiCall' : 'makeGetApiCall '} error callback:`, failure.message)
  }

  async function headersFor(address: string): Promise<Headers> {
    if (!isPost) return fullHeaders(address)
    if (noDefaultHeaders) return new Headers()
    return minimalHeaders ? fewHeaders() : fullHeaders(address)
  }

  let reply: Reply
  try {
    if (!url) throw new Error('There is no address to ask')
    const headers = await headersFor(url)
    if (isPost && !minimalHeaders)
      headers.set(
        'content-type',
        useAltBody && !forceMultipart ? 'application/x-www-form-urlencoded' : 'multipart/form-data',
      )
    // `set` knows a header in any spelling, so that the signature in `Token` takes the place of the customer's `token`.
    for (const [name, value] of Object.entries(extraHeaders ?? {})) headers.set(name, value)
    const content = isPost ? encodeBody(useAltBody ? altBody : body, headers) : null
    reply = await exchange<Reply>(callType, url, headers, content, timeout)
  } catch (error) {
    return fail(error)
  }
  try {
    onSuccess?.(reply)
  } catch (error) {
    reportError(error, `The answer of ${endpointName(url)} could not be applied`)
    fail(error)
  }
}

async function exchange<Reply>(...request: Parameters<typeof sendRequest>) {
  const { status, text } = await sendRequest(...request).catch(() => {
    throw new Error('Network Error')
  })
  if (status < 200 || status > 299) throw new Error(`Request failed with status code ${status}`)
  const [, url] = request
  return normaliseReply(url, parseReply(text)) as Reply
}

function parseReply(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    // A page in place of data comes from something between us and the platform, which never saw the request.
    if (/^\s*</.test(text)) throw new Error('A web page came in place of an answer')
    return text
  }
}

/** What goes over the wire; corrects the label where the body decides it. */
function encodeBody(body: RequestBody, headers: Headers): FormData | string | null {
  if (body instanceof FormData || body === null) {
    headers.delete('content-type') // A form is labelled when it is sent, together with the boundary of its fields.
    return body
  }
  if (typeof body === 'string') return body
  if (body instanceof URLSearchParams) return body.toString().replaceAll('+', '%20')
  if (!headers.has('content-type')) headers.set('content-type', 'application/json;charset=utf-8')
  return JSON.stringify(body)
}

/** Names a call in reports. What follows in an address can be a token or a phone number. */
const endpointName = (url: string) => new URL(url).pathname.split('/').slice(1, 3).join('/')
