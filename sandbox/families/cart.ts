import type { Route } from '../shared/router'

/** The cart with its slots, promos, coins, gifts and car numbers. */
export const cartRoutes: Route[] = []
