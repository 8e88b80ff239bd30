/** The gateway's flat options, named as in its documentation */
export type CheckoutOptions = Record<string, unknown>

/** `openCheckout` rejects with this. `description` is often JSON. */
export type CheckoutError = { code?: number; description?: string }
export const CUSTOMER_LEFT: CheckoutError = { description: 'The customer went back.' }
/** The customer went back before the gateway opened, so nothing can have been paid. */
export const CUSTOMER_CANCELLED: CheckoutError = { description: 'The customer went back before the gateway opened.' }
/** The browser has blocked the bank's page, or couldn't load the gateway. Nothing can have been paid. */
export const NOT_OPENED: CheckoutError = { description: 'The browser did not open the page of the bank.' }

/**
 * Opens the gateway for one payment method. It resolves or rejects once, but only the server knows whether the order is
 * paid.
 */
export type OpenCheckout = (options: CheckoutOptions) => Promise<unknown>

/** Call it when the customer may soon pay: in browsers, the gateway's script must be loaded first. */
export type PreloadCheckout = () => void

/**
 * For customers who don't want to wait: makes `openCheckout` reject and ignores the gateway's later result. Returns
 * false if the gateway isn't open.
 */
export type LeaveCheckout = () => boolean
