/** An answer of any status; rejects when there was none. */
export type SendRequest = (
  method: string,
  address: string,
  headers: Headers,
  body: FormData | string | null,
) => Promise<{ status: number; text: string }>
