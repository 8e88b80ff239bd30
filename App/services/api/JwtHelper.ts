import { hmacSha256 } from './hashing'

type JwtParts = { header: Record<string, unknown>; payload: Record<string, unknown> }

const toBase64Url = (bytes: Uint8Array) =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '')

/** Decodes standard and URL-safe Base64, with or without padding. */
function fromBase64(text: string): Uint8Array {
  const plain = text.replaceAll('-', '+').replaceAll('_', '/').replace(/=+$/, '')
  const padded = plain.padEnd(Math.ceil(plain.length / 4) * 4, '=')
  return Uint8Array.from(atob(padded), character => character.charCodeAt(0))
}

/** The setting holds the key in Base64. Signing with the encoded text gives tokens that the server refuses. */
function signatureOf(signed: string, keyText: string): string {
  if (!keyText) throw new Error('The key is missing')
  return toBase64Url(hmacSha256(fromBase64(keyText), signed))
}

function splitToken(token: string): string[] {
  const pieces = token.split('.')
  if (pieces.length !== 3) throw new Error('Invalid JWT format')
  return pieces
}

const readParts = ([header, payload]: string[]): JwtParts => ({
  header: JSON.parse(JwtHelper.base64UrlDecode(header)),
  payload: JSON.parse(JwtHelper.base64UrlDecode(payload)),
})

function withNote<Result>(note: string, work: () => Result): Result {
  try {
    return work()
  } catch (error) {
    throw new Error(`${note}: ${error instanceof Error ? error.message : error}`, { cause: error })
  }
}

/** Signs and checks JSON Web Tokens with HMAC-SHA256 ("HS256"), and ignores the algorithm in their header. */
export class JwtHelper {
  static base64UrlEncode(text: string): string {
    return toBase64Url(new TextEncoder().encode(text))
  }

  static base64UrlDecode(text: string): string {
    return new TextDecoder().decode(fromBase64(text))
  }

  static sign(header: object, payload: object, keyText: string): string {
    return withNote('JWT signing failed', () => {
      const signed = [header, payload].map(part => JwtHelper.base64UrlEncode(JSON.stringify(part))).join('.')
      return `${signed}.${signatureOf(signed, keyText)}`
    })
  }

  static verify(token: string, keyText: string): JwtParts {
    return withNote('JWT verification failed', () => {
      const [header, payload, signature] = splitToken(token)
      if (signatureOf(`${header}.${payload}`, keyText) !== signature) throw new Error('Invalid signature')
      return readParts([header, payload])
    })
  }

  /** Decodes a token without checking its signature. */
  static decode(token: string): JwtParts {
    return withNote('JWT decoding failed', () => readParts(splitToken(token)))
  }
}
