/** Paths of the brand's website that open in the app. All others open in the browser. */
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
