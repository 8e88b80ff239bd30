import { hmac } from '@noble/hashes/hmac'
import { sha256 } from '@noble/hashes/sha2'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils'

/** The SHA-256 of a text's UTF-8 bytes, in lower-case hex: what signed calls carry in their headers. */
export const sha256Hex = (text: string): string => bytesToHex(sha256(utf8ToBytes(text)))

/** The HMAC-SHA256 of a text's UTF-8 bytes. */
export const hmacSha256 = (keyBytes: Uint8Array, text: string): Uint8Array => hmac(sha256, keyBytes, utf8ToBytes(text))
