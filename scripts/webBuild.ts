import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Outcome } from './run'
import { bundleForBrowser, type Stage } from './webBundle'

const folder = 'dist/web'
const mark = `${folder}/.built-from`
const sources = ['App', 'public', 'index.ts', 'scripts', 'package-lock.json']

const stages: Stage[] = [
  {
    name: 'start',
    files: ['index.ts', 'App/screens/account/LoginScreen.tsx', 'App/screens/outlets/LocationLoadingScreen.tsx'],
  },
  { name: 'home', files: ['App/shell/home.tsx'], ifSignedIn: true },
  { name: 'menu', files: ['App/screens/menu/tab/MenuTab.tsx'] },
  { name: 'cart', files: ['App/screens/cart/CartScreenV2.tsx'] },
]

function newestChange(path: string): number {
  const state = statSync(path)
  if (!state.isDirectory()) return state.mtimeMs
  return Math.max(state.mtimeMs, ...readdirSync(path).map(name => newestChange(join(path, name))))
}

/** Builds the app for the browser into `dist/web`, unless nothing has changed since the last time. */
export async function buildForBrowser(): Promise<Outcome> {
  const state = String(Math.max(...sources.map(newestChange)))
  if (existsSync(mark) && readFileSync(mark, 'utf8') === state) return { ok: true, output: '' }
  try {
    await bundleForBrowser('index.ts', folder, stages)
  } catch (error) {
    return { ok: false, output: String(error) }
  }
  writeFileSync(mark, state)
  return { ok: true, output: '' }
}
