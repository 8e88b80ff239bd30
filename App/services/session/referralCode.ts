import { installReferrer } from '../../platform/installReferrer'

/** The code of the friend whose link led to the app, if there was one. */
export async function readInstallReferralCode(): Promise<string | undefined> {
  const referrer = await installReferrer()
  if (!referrer) return undefined
  const code = referralCodeIn(referrer)
  if (!code) console.debug('No referrer found in installReferrer')
  return code
}

/** Looks from the first "referrer=" on, which may be the end of a longer name. */
export function referralCodeIn(referrer: string): string | undefined {
  const start = referrer.indexOf('referrer=')
  if (start < 0) return undefined
  return referrer
    .slice(start)
    .split('&')
    .map(piece => piece.split('='))
    .find(([key, value]) => key === 'referrer' && value)?.[1]
}
