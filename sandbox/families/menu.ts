import type { Route } from '../shared/router'

/** Menu and home feeds, single sections and items, filters, suggestions, stories. */
export const menuRoutes: Route[] = []
