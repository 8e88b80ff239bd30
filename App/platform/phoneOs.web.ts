export const isBrowser: boolean = true

const userAgent = () => globalThis.navigator?.userAgent ?? ''

/**
 * The kind of phone that the browser runs on. Computers count as "ios", where customers can look around without signing
 * in.
 */
export const phoneOs = (): 'android' | 'ios' => (userAgent().includes('Android') ? 'android' : 'ios')

export const osVersion = (): number => Number(/(?:Android|OS) (\d+)/.exec(userAgent())?.[1] ?? 0)
