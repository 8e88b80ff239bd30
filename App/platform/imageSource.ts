import { isBrowser } from './phoneOs'

/** A picture of the feed. A browser would ask other hosts whether they allow the header, and most refuse. */
export const imageSource = (uri: string | undefined) =>
  isBrowser ? { uri } : { uri, headers: { Authorization: 'token' } }
