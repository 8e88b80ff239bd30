import type { ServerReply } from '../../records/readers'
import { isUnanswered, setUnanswered } from '../storage/storedLists'
import { isValidReply } from './fetchReply'

type Write<Reply, Row> = {
  /** Contains everything that the customer can change. An equal key means a retry, also after a restart. */
  key: string
  send: () => Promise<Reply | undefined>
  /** Returns null if the server doesn't have it, and undefined if there was no reply. */
  findResult: () => Promise<Row | null | undefined>
}

/** `found` replaces a lost reply. If both are missing, the result is unknown and the customer can retry. */
type Outcome<Reply, Row> = { reply?: Reply; found?: Row }

const pendingWrites = new Map<string, Promise<unknown>>()

/**
 * Sends a request that must not be carried out twice, such as a booking. If the reply is lost, it checks what the
 * server has. If that is unknown too, the next attempt starts with this check.
 */
export function writeOnce<Reply extends ServerReply, Row>(write: Write<Reply, Row>): Promise<Outcome<Reply, Row>> {
  const { key } = write
  const pending = pendingWrites.get(key) as Promise<Outcome<Reply, Row>> | undefined
  const outcome = pending ?? sendOnce(write).finally(() => pendingWrites.delete(key))
  pendingWrites.set(key, outcome)
  return outcome
}

async function sendOnce<Reply extends ServerReply, Row>({ key, send, findResult }: Write<Reply, Row>) {
  const isRetry = await isUnanswered(key)
  let found = isRetry ? await findResult() : null
  if (found === undefined) return {}

  let reply: Reply | undefined
  if (!found) {
    await setUnanswered(key, true)
    reply = await send()
    if (!isValidReply(reply)) found = await findResult()
  }
  if (found || isValidReply(reply)) await setUnanswered(key, false)
  return found ? { found } : { reply }
}

/**
 * Finds a row for `findResult`. If there are no rows, the server may leave out the list or refuse: both count as an
 * empty list. A string is a reply that isn't valid JSON.
 */
export function findRow<Row>(
  reply: ServerReply | undefined,
  rows: Row[] | undefined,
  isWanted: (row: Row) => unknown,
): Row | null | undefined {
  if (!reply || typeof reply !== 'object') return undefined
  // A list with gaps arrives as an object.
  return Object.values(rows ?? []).find(isWanted) ?? null
}
