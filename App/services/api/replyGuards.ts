import { getAppState } from '../../core/AppContext'
import { sameId } from '../../records/readers'

// Replies arrive in any order. Create each guard when the request is sent, and ask it when the reply is there:
//
//   const isNewest = newestSearch()
//   const isCurrent = stillCurrent()
//   const reply = await fetchReply(url)
//   if (isNewest() && isCurrent()) show(reply)

/** Counts requests of one kind: a new request makes all earlier ones outdated. */
export function newestOnly(): () => () => boolean {
  let latestId = 0
  return () => {
    const id = ++latestId
    return () => id === latestId
  }
}

/** Returns a function that tells whether outlet and customer are still the same. */
export function stillCurrent(): () => boolean {
  const requestContext = currentContext()
  return () => {
    const now = currentContext()
    // After a start, `isLoggedIn` is set shortly before the customer's data has been read.
    const sameCustomer = requestContext.customer == null || sameId(requestContext.customer, now.customer)
    return requestContext.outlet === now.outlet && requestContext.signedIn === now.signedIn && sameCustomer
  }
}

function currentContext() {
  const { currentStoreData, isLoggedIn, userData } = getAppState()
  const outlet = currentStoreData ? String(currentStoreData.id) : ''
  return { outlet, signedIn: isLoggedIn, customer: isLoggedIn ? userData?.contactMappingId : null }
}

/**
 * Makes a queue for requests that change the same thing. Work starts when the work before it has ended, so it must
 * await its requests (each has a timeout) and must not wait for other work in the same queue.
 */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  // `async`, so that callers get a promise of their own: `catch` below hides the errors of `result` from crash reports.
  return async <Result>(work: () => Promise<Result>): Promise<Result> => {
    const result = last.then(work)
    last = result.catch(() => {})
    return result
  }
}
