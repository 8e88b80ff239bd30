import type { AppUpdate } from './appUpdate.types'

/** A web page is always the newest build. */
export const installedBuild: AppUpdate['installedBuild'] = () => Number.MAX_SAFE_INTEGER

export const startUpdate: AppUpdate['startUpdate'] = async () => false

export const restartApp: AppUpdate['restartApp'] = () => location.reload()

const REQUEST_TIMEOUT_MS = 10_000
/** While a new version is being installed, several servers can send different ones: don't reload again and again. */
const RESTART_INTERVAL_MS = 60_000

export const restartIfOutdated: AppUpdate['restartIfOutdated'] = async () => {
  if (wasJustReloaded() || !(await isOutdated())) return false
  restartApp()
  return true
}

function wasJustReloaded(): boolean {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return visit?.type === 'reload' && performance.now() < RESTART_INTERVAL_MS
}

async function isOutdated(): Promise<boolean> {
  const request = new AbortController()
  const timer = setTimeout(() => request.abort(), REQUEST_TIMEOUT_MS)
  try {
    const headers = { Accept: 'text/html' }
    const reply = await fetch(location.href, { headers, cache: 'no-store', signal: request.signal })
    const page = new DOMParser().parseFromString(await reply.text(), 'text/html')
    const newest = startScripts(page)
    // Error pages and sign-in pages of a Wi-Fi network have none of our scripts.
    return newest !== '' && newest !== startScripts(document)
  } catch {
    return false
  } finally {
    clearTimeout(timer)
  }
}

/** Their names contain a digest, so they are different in each version. */
const startScripts = (page: Document) =>
  Array.from(page.querySelectorAll('[rel=modulepreload]'), link => link.getAttribute('href')).join()
