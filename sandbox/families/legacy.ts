import type { Route } from '../shared/router'

/** The older pages of deals, articles, events and shop orders. */
export const legacyRoutes: Route[] = []
