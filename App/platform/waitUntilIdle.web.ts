/** What is fetched ahead must not come before what the customer looks at. */
const PAUSE = 400

let lastAct = -PAUSE
function noteAct({ type, target }: Event) {
  // Offers move on by themselves, to the side.
  if (type === 'click' || (target as Element).scrollTop > 0) lastAct = performance.now()
}
for (const type of ['click', 'scroll']) globalThis.addEventListener?.(type, noteAct, { capture: true, passive: true })

/** Waits until the page has been at rest for a while. */
export async function waitUntilIdle(): Promise<void> {
  const whenIdle = globalThis.requestIdleCallback ?? setTimeout
  do await new Promise(resolve => setTimeout(resolve, PAUSE))
  while (performance.now() - lastAct < PAUSE)
  await new Promise<void>(resolve => whenIdle(() => resolve()))
}
