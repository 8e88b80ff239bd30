const plainUrl = /^(https?:\/\/[\w.:[\]-]+)(?:\/[^\\]*)?$/i

function originOf(url: string): string | undefined {
  try {
    return new URL(plainUrl.exec(url)![1]).origin
  } catch {
    return undefined
  }
}

/**
 * Returns true if the URL belongs to one of these servers: only they may get the customer's token. In URLs with a
 * backslash or a user name, `URL`, iPhones and Android can find different hosts, so such URLs belong to no server.
 */
export function isUrlOf(servers: string[], url: string): boolean {
  const origin = originOf(url)
  return origin !== undefined && servers.some(server => originOf(server) === origin)
}
