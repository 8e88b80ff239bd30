import { upiSchemes } from '../config/upiSchemes'

const schemes = ['http', 'https', 'tel', 'mailto', 'sms', 'whatsapp', 'upi', 'market', 'itms-apps', 'geo', 'maps']
const openableProtocols = new Set([...schemes, ...upiSchemes].map(scheme => `${scheme}:`))

/** Many URLs come from the server: one that begins with "javascript:" would run inside the page. */
export function isOpenableUrl(url: string): boolean {
  try {
    return openableProtocols.has(new URL(url).protocol)
  } catch {
    return false
  }
}
