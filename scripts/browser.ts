import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

// The headless shell comes first: it starts sooner and needs less memory.
const programNames = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** Returns the browser named in CHROMIUM, one on the path, or the one that Playwright has installed. */
export function findBrowser(): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter)
  const onPath = folders.flatMap(folder => programNames.map(name => join(folder, name)))
  return [process.env.CHROMIUM ?? '', ...onPath, chromium.executablePath()].find(file => file && existsSync(file))
}

export function installBrowser() {
  if (findBrowser()) return
  console.log('Installing a browser for the tests …')
  const quietOptions = { stdio: ['ignore', 'ignore', 'inherit'] as ('ignore' | 'inherit')[] }
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    execFileSync('apt-get', ['update', '-qq'], quietOptions)
    execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', programNames[0]], quietOptions)
  } else execFileSync('node_modules/.bin/playwright-core', ['install', 'chromium'], quietOptions)
  if (!findBrowser()) throw new Error('Chromium was not found: install it, or set CHROMIUM to its path.')
}
