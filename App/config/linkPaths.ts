/** How the paths of the brand's web site begin that the app opens itself. All others stay pages of the site. */
export const linkPaths = [
  '/store-locator',
  '/order',
  '/checkout',
  '/cart',
  '/products',
  '/product-detail',
  '/wallet',
  '/promo-codes',
  '/wb_login',
  '/download-app',
] as const
export type LinkPath = (typeof linkPaths)[number]
