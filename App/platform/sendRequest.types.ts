/** Resolves with a response of any status. Rejects if there was none in time (ms): the request is then aborted. */
export type SendRequest = (
  method: string,
  url: string,
  headers: Headers,
  body: FormData | string | null,
  timeout: number,
) => Promise<{ status: number; text: string }>
