/** The provider's flat record of options, as its documentation names them */
export type CheckoutOptions = Record<string, unknown>

/** What `openCheckout` rejects with; `description` is often a record written as JSON. */
export type CheckoutError = { code?: number; description?: string }

/** Opens the provider's payment step for one way of paying. It answers once; whether the order is paid, only the platform knows. */
export type OpenCheckout = (options: CheckoutOptions) => Promise<unknown>

/**
 * For customers who don't want to wait any longer: `openCheckout` rejects, and a later answer of the provider is lost.
 * False when nobody waits for one.
 */
export type LeaveCheckout = () => boolean
