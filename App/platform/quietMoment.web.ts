/** What is fetched ahead must not come before what the customer looks at. */
const PAUSE = 400

let lastScroll = -PAUSE
globalThis.addEventListener?.('scroll', () => void (lastScroll = performance.now()), { capture: true, passive: true })

/** Waits until the page has been at rest for a while. */
export async function quietMoment(): Promise<void> {
  const whenIdle = globalThis.requestIdleCallback ?? setTimeout
  do await new Promise(resolve => setTimeout(resolve, PAUSE))
  while (performance.now() - lastScroll < PAUSE)
  await new Promise<void>(resolve => whenIdle(() => resolve()))
}
