import type { Route } from '../shared/router'

/** Uploaded lists, blog articles and the page of rewards. */
export const contentRoutes: Route[] = []
