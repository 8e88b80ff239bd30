import type { ServerResponse } from 'node:http'

export const done = <Fields extends object>(fields?: Fields) => ({ status: 1, ...fields })

/** Sent with HTTP 200: the app reads the message of no other status. */
export const refuse = <Fields extends object>(msg: string, fields?: Fields) => ({ status: 0, msg, ...fields })

/** A reply that isn't JSON: a page, a script or an image. */
export class Content {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly headers: Record<string, string> = {},
    readonly status = 200,
  ) {}
}

/** A reply that stays open and sends more later. */
export class Stream {
  constructor(readonly open: (response: ServerResponse) => void) {}
}

/** Stands for the sandbox's own origin in the data. Each reply gets the origin of its request instead. */
export const ORIGIN_PLACEHOLDER = 'http://here.invalid'

export const insertOrigin = (text: string, origin: string) => text.replaceAll(ORIGIN_PLACEHOLDER, origin)
