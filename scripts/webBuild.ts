import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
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
  if (outcome.ok) writeFileSync(mark, state)
  return outcome
}
