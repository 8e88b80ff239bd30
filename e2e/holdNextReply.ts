import type { BrowserContext } from 'playwright-core'

/** Holds back the next reply to a URL that contains `path`. The returned function delivers it. */
export async function holdNextReply(browser: BrowserContext, path: string): Promise<() => Promise<void>> {
  const [release, released] = createSignal()
  const [deliver, delivered] = createSignal()
  await browser.route(
    url => url.href.includes(path),
    async route => {
      const response = await route.fetch()
      await released
      await route.fulfill({ response })
      deliver()
    },
    { times: 1 },
  )
  return () => {
    release()
    return delivered
  }
}

function createSignal(): [send: () => void, sent: Promise<void>] {
  let send = () => {}
  const sent = new Promise<void>(resolve => (send = resolve))
  return [send, sent]
}
