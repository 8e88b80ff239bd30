import type { ServerReply } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'

/** Returns the server's reason for a refusal, if it gives one. Some endpoints send it as `message`. */
export const refusalReason = (reply?: ServerReply): string | undefined => [reply?.msg, reply?.message].find(isValidVal)
