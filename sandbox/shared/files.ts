import { readFile, stat } from 'node:fs/promises'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { Content } from './replies'
import type { SandboxRequest } from './request'
import { decode } from './router'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
}
/** Worth compressing; pictures are already. */
const wordy = new Set(['.html', '.js', '.css', '.json', '.map', '.svg', '.txt', '.ttf', '.wasm'])

type Packed = { changed: number; plain: Buffer; packed: Partial<Record<Encoding, Promise<Buffer>>> }
type Encoding = 'br' | 'gzip'

const brotli = promisify(brotliCompress)
const pack: Record<Encoding, (bytes: Buffer) => Promise<Buffer>> = {
  br: bytes => brotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: promisify(gzip),
}

/** Files of a folder, each read and compressed once and kept in memory until it changes. */
export function serveFolder(folder: string) {
  const root = resolve(folder)
  const kept = new Map<string, Packed>()

  async function load(file: string): Promise<Packed | undefined> {
    const found = await stat(file).catch(() => undefined)
    if (!found?.isFile()) return undefined
    const known = kept.get(file)
    if (known?.changed === found.mtimeMs) return known
    const entry: Packed = { changed: found.mtimeMs, plain: await readFile(file), packed: {} }
    kept.set(file, entry)
    return entry
  }

  return async ({ path, headers }: Pick<SandboxRequest, 'path' | 'headers'>): Promise<Content | undefined> => {
    const file = join(root, ...path.split('/').map(decode))
    if (!file.startsWith(root + sep) || file.includes('\0')) return undefined
    const entry = await load(file)
    if (!entry) return undefined
    const extension = extname(file).toLowerCase()
    const reply = { 'Cache-Control': cacheRule(path), Vary: 'Accept-Encoding' }
    const type = types[extension] ?? 'application/octet-stream'
    const encoding = (['br', 'gzip'] as const).find(name => headers['accept-encoding']?.includes(name))
    if (!encoding || !wordy.has(extension)) return new Content(type, entry.plain, reply)
    const bytes = await (entry.packed[encoding] ??= packed(file, encoding, entry.plain))
    return new Content(type, bytes, { ...reply, 'Content-Encoding': encoding })
  }
}

/** As the build has packed it, else packed here. */
const packed = (file: string, encoding: Encoding, plain: Buffer): Promise<Buffer> =>
  encoding === 'br' ? readFile(`${file}.br`).catch(() => pack.br(plain)) : pack[encoding](plain)

/** A file whose name holds the digest of its content never changes. */
const cacheRule = (path: string) =>
  /\.[0-9a-f]{8}\.\w+$/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache'
