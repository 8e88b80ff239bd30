/** What is fetched ahead must not come before what the customer looks at. */
const PAUSE = 400

/** Waits until the page has been at rest for a while. */
export const quietMoment = (): Promise<void> =>
  new Promise(resolve => {
    const whenIdle = globalThis.requestIdleCallback ?? setTimeout
    setTimeout(() => whenIdle(() => resolve()), PAUSE)
  })
