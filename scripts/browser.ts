import { spawnSync } from 'node:child_process'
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

/** False if its libraries are missing, or if it only says how to install it, like Ubuntu's `chromium-browser` */
const canStart = (file: string) => spawnSync(file, ['--version'], { stdio: 'ignore' }).status === 0

/** Returns the browser named in CHROMIUM, one on the path, or the one that Playwright has installed. */
export function findBrowser(): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter)
  const onPath = folders.flatMap(folder => programNames.map(name => join(folder, name)))
  const files = [process.env.CHROMIUM ?? '', ...onPath, chromium.executablePath()]
  return files.find(file => file && existsSync(file) && canStart(file))
}

export function installBrowser() {
  if (findBrowser()) return
  console.log('Installing a browser for the tests …')
  const install = (command: string, ...args: string[]) =>
    spawnSync(command, args, { stdio: ['ignore', 'ignore', 'inherit'] })
  const isRoot = process.getuid?.() === 0
  if (isRoot && existsSync('/usr/bin/apt-get')) {
    install('apt-get', 'update', '-qq')
    install('apt-get', 'install', '-y', '-qq', '--no-install-recommends', programNames[0])
  }
  // Ubuntu doesn't have this package.
  if (!findBrowser())
    install('node_modules/.bin/playwright-core', 'install', ...(isRoot ? ['--with-deps'] : []), 'chromium')
  if (!findBrowser())
    throw new Error('No Chromium could be installed, or it lacks libraries. Install it, or set CHROMIUM to its path.')
}
