import { getAppState } from '../../core/AppContext'

/** Returns the id or slug of the outlet in a pending link, if the link names one. */
export function linkedOutletName(): string | undefined {
  const { deepLinkBusinessUri: target } = getAppState()
  return (Array.isArray(target) ? target[1] : target) || undefined
}
