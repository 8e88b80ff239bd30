import { isBrowser } from './phoneOs'

/** In browsers, the header would need the permission of the other host, which most don't give. */
export const imageSource = (uri: string | undefined) =>
  isBrowser ? { uri } : { uri, headers: { Authorization: 'token' } }
