import type { Route } from '../shared/router'

/** Prepaid packs: on offer, bought, and in their own cart. */
export const packRoutes: Route[] = []
