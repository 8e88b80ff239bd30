import type { Route } from '../shared/router'
import { accountRoutes } from './account'
import { addressRoutes } from './addresses'
import { cartRoutes } from './cart'
import { contentRoutes } from './content'
import { dineInRoutes } from './dineIn'
import { emailAccountRoutes } from './emailAccounts'
import { legacyRoutes } from './legacy'
import { menuRoutes } from './menu'
import { orderRoutes } from './orders'
import { outletRoutes } from './outlets'
import { packRoutes } from './packs'
import { paymentRoutes } from './payment'
import { pushRoutes } from './push'
import { walletRoutes } from './wallet'

export const apiRoutes: Route[] = [
  ...outletRoutes,
  ...menuRoutes,
  ...cartRoutes,
  ...paymentRoutes,
  ...orderRoutes,
  ...walletRoutes,
  ...accountRoutes,
  ...emailAccountRoutes,
  ...addressRoutes,
  ...dineInRoutes,
  ...packRoutes,
  ...pushRoutes,
  ...contentRoutes,
  ...legacyRoutes,
]
