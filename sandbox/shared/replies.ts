import type { ServerResponse } from 'node:http'

export const done = <Fields extends object>(fields?: Fields) => ({ status: 1, ...fields })

/** A refusal travels with HTTP 200 like any answer: the app reads no other status. */
export const refuse = <Fields extends object>(msg: string, fields?: Fields) => ({ status: 0, msg, ...fields })

/** An answer that is no record: a page, a script, a picture. */
export class Content {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly headers: Record<string, string> = {},
    readonly status = 200,
  ) {}
}

/** An answer that stays open and goes on telling. */
export class Stream {
  constructor(readonly open: (response: ServerResponse) => void) {}
}

/**
 * Where the sandbox stands, in addresses that the data hold.
 * Each answer goes out with the address under which it was asked for.
 */
export const ORIGIN_PLACEHOLDER = 'http://here.invalid'

export const insertOrigin = (text: string, origin: string) => text.replaceAll(ORIGIN_PLACEHOLDER, origin)
