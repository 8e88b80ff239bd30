import type { Route } from '../shared/router'

/** Tables and reservations. */
export const dineInRoutes: Route[] = []
