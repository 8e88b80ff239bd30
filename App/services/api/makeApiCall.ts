import { reportError } from '../../platform/crashReports'
import { sendRequest } from '../../platform/sendRequest'
import { normaliseReply } from './normaliseReply'
import { API_CALL_TYPE } from './ApiUrls'
import { fullHeaders, minimalHeaders as fewHeaders } from './requestHeaders'

/**
 * `makeApiCall` waits this long by default. Pass it to `fetchReply` for big files, and if a late reply must not be
 * lost, such as that to a cash order.
 */
export const LONG_TIMEOUT_MS = 60_000

const NETWORK_ERROR = 'Network Error'

/** Objects are sent as JSON. */
export type RequestBody = FormData | URLSearchParams | string | object | null

/**
 * Sends all requests. The usual way to send one is `fetchReply`: use this function only if you need the error or one of
 * the flags. It resolves when the callback has run.
 *
 * `onSuccess` gets the body of each response with a status from 200 to 299, refusals included, but never a web page. An
 * empty body or `null` is the text "". `onFailure` gets all errors, also those thrown by `onSuccess`. Without a
 * response the message is "Network Error"; all others are reported.
 *
 * The flags affect POST only: `useAltBody` sends `altBody` with the content type "URL-encoded"; `forceMultipart`
 * changes it to "multipart"; `minimalHeaders` leaves out the token, and the content type of everything but objects;
 * `noDefaultHeaders` sends only `extraHeaders` and the content type.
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
    // Header names ignore case: the signature in `Token` replaces the customer's `token`.
    for (const [name, value] of Object.entries(extraHeaders ?? {})) headers.set(name, value)
    const content = isPost ? encodeBody(useAltBody ? altBody : body, headers) : null
    reply = await exchange<Reply>(callType, url, headers, content, timeout)
  } catch (error) {
    if ((error as Error).message !== NETWORK_ERROR) reportError(error, `The request to ${endpointName(url)} failed`)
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
    throw new Error(NETWORK_ERROR)
  })
  if (status < 200 || status > 299) throw new Error(`Request failed with status code ${status}`)
  const [, url] = request
  return normaliseReply(url, parseReply(text)) as Reply
}

function parseReply(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    // HTML comes from a proxy or a captive portal: the server never got the request.
    if (/^\s*</.test(text)) throw new Error('A web page came in place of an answer')
    return text
  }
}

/** Returns what is sent, and corrects the content type if it depends on the body. */
function encodeBody(body: RequestBody, headers: Headers): FormData | string | null {
  if (body instanceof FormData || body === null) {
    headers.delete('content-type') // The browser or phone adds the content type of a form, with its boundary.
    return body
  }
  if (typeof body === 'string') return body
  if (body instanceof URLSearchParams) return body.toString().replaceAll('+', '%20')
  if (!headers.has('content-type')) headers.set('content-type', 'application/json;charset=utf-8')
  return JSON.stringify(body)
}

/** Returns only the endpoint's name: the rest of the URL can contain a token or a phone number. */
const endpointName = (url = '') => url.split('?')[0].split('/').slice(3, 5).join('/')
