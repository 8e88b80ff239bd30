import { isOffline } from './connection'

/** What a failure without words of its own reads. A customer can do something about the connection. */
export const failureText = (defaultText = 'Something went wrong') =>
  isOffline() ? 'No internet connection' : defaultText
