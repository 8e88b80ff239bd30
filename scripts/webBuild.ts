/*
 * Builds the browser app only if the newest modification time among its sources differs from the
 * one stamped by the last successful build. The stamp lies in the output folder, which
 * bundleForBrowser empties first, so a failed build leaves none and the next call tries again.
 */
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Outcome } from './run'
import { bundleForBrowser, type Stage } from './webBundle'

const folder = 'dist/web'
const stampFile = `${folder}/.built-from`
const sources = ['App', 'public', 'index.ts', 'scripts', 'package-lock.json']

/**
 * Order matters: a module needed by both "start" and "cart" goes into the chunk of "start".
 */
const stages: Stage[] = [
  {
    name: 'start',
    files: ['index.ts', 'App/screens/account/LoginScreen.tsx', 'App/screens/outlets/LocationLoadingScreen.tsx'],
  },
  { name: 'home', files: ['App/shell/home.tsx'], ifSignedIn: true },
  { name: 'menu', files: ['App/screens/menu/tab/MenuTab.tsx'] },
  { name: 'cart', files: ['App/screens/cart/CartScreenV2.tsx'] },
]

function latestChange(path: string): number {
  const state = statSync(path)
  if (!state.isDirectory()) return state.mtimeMs
  // The folder's own time counts too, since deleting a file changes only that.
  return Math.max(state.mtimeMs, ...readdirSync(path).map(name => latestChange(join(path, name))))
}

/** Builds the app for the browser into `dist/web`, unless nothing has changed since the last build. */
export async function buildForBrowser(): Promise<Outcome> {
  // Taken before bundling, so an edit made meanwhile causes another build next time.
  const state = String(Math.max(...sources.map(latestChange)))
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === state) return { ok: true, output: '' }
  try {
    await bundleForBrowser('index.ts', folder, stages)
  } catch (error) {
    return { ok: false, output: String(error) }
  }
  writeFileSync(stampFile, state)
  return { ok: true, output: '' }
}
