import { installReferrer } from '../../platform/installReferrer'

/** Returns the code of the friend whose link led to the installation. */
export async function readInstallReferralCode(): Promise<string | undefined> {
  const referrer = await installReferrer()
  if (!referrer) return undefined
  const code = referralCodeIn(referrer)
  if (!code) console.debug('No referrer found in installReferrer')
  return code
}

/** Starts at the first "referrer=", even if a longer name such as "utm_referrer=" ends there. */
export function referralCodeIn(referrer: string): string | undefined {
  const start = referrer.indexOf('referrer=')
  if (start < 0) return undefined
  return referrer
    .slice(start)
    .split('&')
    .map(piece => piece.split('='))
    .find(([key, value]) => key === 'referrer' && value)?.[1]
}
