import type { Route } from '../shared/router'

/** Payment options, the payment itself, and whether it has arrived. */
export const paymentRoutes: Route[] = []
