/** What is fetched ahead must not come before what the customer looks at. */
const IDLE_MS = 400

let lastActivity = -IDLE_MS
function recordActivity({ type, target }: Event) {
  // Offers move on by themselves, to the side.
  if (type === 'click' || (target as Element).scrollTop > 0) lastActivity = performance.now()
}
for (const type of ['click', 'scroll'])
  globalThis.addEventListener?.(type, recordActivity, { capture: true, passive: true })

/** Waits until the page has been at rest for a while. */
export async function waitUntilIdle(): Promise<void> {
  const whenIdle = globalThis.requestIdleCallback ?? setTimeout
  do await new Promise(resolve => setTimeout(resolve, IDLE_MS))
  while (performance.now() - lastActivity < IDLE_MS)
  await new Promise<void>(resolve => whenIdle(() => resolve()))
}
