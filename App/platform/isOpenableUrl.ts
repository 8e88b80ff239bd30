const schemes = new Set(
  'http https tel mailto sms whatsapp upi market itms-apps geo maps'.split(' ').map(name => `${name}:`),
)

/**
 * May this address be handed to the phone or browser? Many come from the platform, and one that begins with
 * "javascript:" would run inside the page.
 */
export function isOpenableUrl(url: string): boolean {
  try {
    return schemes.has(new URL(url).protocol)
  } catch {
    return false
  }
}
