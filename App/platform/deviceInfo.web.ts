import { packageManifest } from '../config/packageManifest'
import type { DeviceInfo } from './deviceInfo.types'
import { pageStorage } from './keyValueStore.web'

const userAgent = globalThis.navigator?.userAgent ?? ''

// The order matters: most browsers also call themselves Chrome, and Chrome calls itself Safari.
const browsers = { Edg: 'Edge', OPR: 'Opera', SamsungBrowser: 'Samsung Internet', Firefox: 'Firefox', FxiOS: 'Firefox' }
const engines = { Chrome: 'Chrome', CriOS: 'Chrome', Safari: 'Safari' }
const systems = {
  Android: 'Android',
  iPhone: 'iOS',
  iPad: 'iOS',
  Windows: 'Windows',
  'Mac OS': 'macOS',
  Linux: 'Linux',
}

const nameIn = (names: Record<string, string>) =>
  Object.entries(names).find(([mark]) => userAgent.includes(mark))?.[1] ?? 'unknown'

export const deviceInfo = (): DeviceInfo => ({
  appVersion: packageManifest.version,
  build: packageManifest.version,
  model: nameIn({ ...browsers, ...engines }),
  systemName: nameIn(systems),
  systemVersion: /(?:Android|OS|OS X|Windows NT) ([\d._]+)/.exec(userAgent)?.[1]?.replaceAll('_', '.') ?? '',
  uniqueId: storedId('device_id'),
})

/** Returns a random id that stays the same in this browser. Pages can't read an id of the device. */
export function storedId(key: string): string {
  const stored = pageStorage.getItem(key)
  if (stored) return stored
  const id = Date.now().toString(36) + Math.random().toString(36).slice(2)
  pageStorage.setItem(key, id)
  return id
}
