import type { Route } from '../shared/router'

/** Placed orders, their riders, ratings, refunds and concerns. */
export const orderRoutes: Route[] = []
