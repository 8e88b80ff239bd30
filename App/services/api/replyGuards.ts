import { getAppState } from '../../core/AppContext'
import { sameId } from '../../records/readers'

// Requests can't be called back, and their answers come in any order. Each guard is taken when the request is sent
// and asked again when the answer is there:
//
//   const isNewest = newestSearch()
//   const isCurrent = stillCurrent()
//   const reply = await ask(address)
//   if (isNewest() && isCurrent()) show(reply)

/** Makes a counter for requests of one kind: each call starts a new request, which overtakes all earlier ones. */
export function newestOnly(): () => () => boolean {
  let latestId = 0
  return () => {
    const id = ++latestId
    return () => id === latestId
  }
}

/** Remembers the outlet and the customer: are both still the same? */
export function stillCurrent(): () => boolean {
  const requestContext = currentContext()
  return () => {
    const now = currentContext()
    // After a start the customer is known a moment later than the fact that somebody is signed in.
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
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const result = last.then(work)
    last = result.catch(() => {})
    return result
  }
}
