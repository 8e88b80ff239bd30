/** Preloading must not slow down what the customer is doing. */
const IDLE_MS = 400

let lastActivity = -IDLE_MS
function recordActivity({ type, target }: Event) {
  // Horizontal scrolling doesn't count, because offers move by themselves.
  if (type === 'click' || (target as Element).scrollTop > 0) lastActivity = performance.now()
}
for (const type of ['click', 'scroll'])
  globalThis.addEventListener?.(type, recordActivity, { capture: true, passive: true })

/** Resolves when the customer has neither pressed nor scrolled for a while. */
export async function waitUntilIdle(): Promise<void> {
  const whenIdle = globalThis.requestIdleCallback ?? setTimeout
  do await new Promise(resolve => setTimeout(resolve, IDLE_MS))
  while (performance.now() - lastActivity < IDLE_MS)
  await new Promise<void>(resolve => whenIdle(() => resolve()))
}
