import { hmac } from '@noble/hashes/hmac'
import { sha256 } from '@noble/hashes/sha2'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils'

/** Returns the digest in lower-case hex, as the headers of signed requests need it. */
export const sha256Hex = (text: string): string => bytesToHex(sha256(utf8ToBytes(text)))

export const hmacSha256 = (keyBytes: Uint8Array, text: string): Uint8Array => hmac(sha256, keyBytes, utf8ToBytes(text))
