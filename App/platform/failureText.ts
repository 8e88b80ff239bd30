import { isOffline } from './connection'

/** Names a missing connection, because customers can do something about it. */
export const failureText = (defaultText = 'Something went wrong') =>
  isOffline() ? 'No internet connection' : defaultText
