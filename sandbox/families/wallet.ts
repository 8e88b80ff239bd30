import type { Route } from '../shared/router'

/** Coins, levels, rewards and referrals. */
export const walletRoutes: Route[] = []
