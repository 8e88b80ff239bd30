import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import { type Outcome, run } from './run'

const mark = 'dist/web/.built-from'
const sources = ['App', 'public', 'index.ts', 'app.config.ts', 'package-lock.json']

function newestChange(path: string): number {
  const state = statSync(path)
  if (!state.isDirectory()) return state.mtimeMs
  return Math.max(state.mtimeMs, ...readdirSync(path).map(name => newestChange(join(path, name))))
}

/** Builds the app for the browser into `dist/web`, unless nothing has changed since the last time. */
export async function buildForBrowser(): Promise<Outcome> {
  const state = String(Math.max(...sources.map(newestChange)))
  if (existsSync(mark) && readFileSync(mark, 'utf8') === state) return { ok: true, output: '' }
  const outcome = await run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'])
  if (!outcome.ok) return outcome
  await packScripts('dist/web')
  writeFileSync(mark, state)
  return outcome
}

/** Packs scripts and letters once and tightly, for every server that serves them: over a phone's network they decide the start. */
async function packScripts(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(name => /\.(js|ttf)$/.test(name))
  const pack = async (name: string) => {
    const plain = await readFile(join(folder, name))
    await writeFile(join(folder, `${name}.br`), await promisify(brotliCompress)(plain))
  }
  await Promise.all(files.map(pack))
}
