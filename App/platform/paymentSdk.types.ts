/** The gateway's flat options, named as in its documentation */
export type CheckoutOptions = Record<string, unknown>

/** `openCheckout` rejects with this. `description` is often JSON. */
export type CheckoutError = { code?: number; description?: string }
export const CUSTOMER_LEFT: CheckoutError = { description: 'The customer went back.' }

/**
 * Opens the gateway for one payment method. It resolves or rejects once, but only the server knows whether the order is
 * paid.
 */
export type OpenCheckout = (options: CheckoutOptions) => Promise<unknown>

/**
 * For customers who don't want to wait: makes `openCheckout` reject and ignores the gateway's later result. Returns
 * false if the gateway isn't open.
 */
export type LeaveCheckout = () => boolean
