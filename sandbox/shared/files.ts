import { readFile, stat } from 'node:fs/promises'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { Content } from './replies'
import type { SandboxRequest } from './request'
import { decode } from './router'

const mimeTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
}
/** Image files are already compressed. */
const compressible = new Set(['.html', '.js', '.css', '.json', '.map', '.svg', '.txt', '.ttf', '.wasm'])

type CachedFile = { modifiedAt: number; plain: Buffer; compressed: Partial<Record<Encoding, Promise<Buffer>>> }
type Encoding = 'br' | 'gzip'

const brotli = promisify(brotliCompress)
const compress: Record<Encoding, (bytes: Buffer) => Promise<Buffer>> = {
  br: bytes => brotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: promisify(gzip),
}

/** Returns a function that finds files of a folder. It keeps them in memory until they change. */
export function serveFolder(folder: string) {
  const root = resolve(folder)
  const cache = new Map<string, CachedFile>()

  async function load(file: string): Promise<CachedFile | undefined> {
    const found = await stat(file).catch(() => undefined)
    if (!found?.isFile()) return undefined
    const cached = cache.get(file)
    if (cached?.modifiedAt === found.mtimeMs) return cached
    const entry: CachedFile = { modifiedAt: found.mtimeMs, plain: await readFile(file), compressed: {} }
    cache.set(file, entry)
    return entry
  }

  return async ({ path, headers }: Pick<SandboxRequest, 'path' | 'headers'>): Promise<Content | undefined> => {
    const file = join(root, ...path.split('/').map(decode))
    if (!file.startsWith(root + sep) || file.includes('\0')) return undefined
    const entry = await load(file)
    if (!entry) return undefined
    const extension = extname(file).toLowerCase()
    const fileHeaders = { 'Cache-Control': cacheControlFor(path), Vary: 'Accept-Encoding' }
    const type = mimeTypes[extension] ?? 'application/octet-stream'
    const encoding = (['br', 'gzip'] as const).find(name => headers['accept-encoding']?.includes(name))
    if (!encoding || !compressible.has(extension)) return new Content(type, entry.plain, fileHeaders)
    const bytes = await (entry.compressed[encoding] ??= compressFile(file, encoding, entry.plain))
    return new Content(type, bytes, { ...fileHeaders, 'Content-Encoding': encoding })
  }
}

/** The build has compressed most files with Brotli already. */
const compressFile = (file: string, encoding: Encoding, plain: Buffer): Promise<Buffer> =>
  encoding === 'br' ? readFile(`${file}.br`).catch(() => compress.br(plain)) : compress[encoding](plain)

/** A file with a digest in its name never changes. */
const cacheControlFor = (path: string) =>
  /\.[0-9a-f]{8}\.\w+$/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache'
