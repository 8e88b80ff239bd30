export type EventValues = Record<string, unknown>

/** Facebook recognises the customer by these. */
export type CustomerDetails = { phone: string; email: string; firstName: string; lastName: string }

export type Analytics = {
  /** Sends an event to Firebase. Rejects if Firebase isn't available; the other functions never fail. */
  logEvent(name: string, values?: EventValues): Promise<void>
  /** `value` is an amount that Facebook adds up. */
  logFacebookEvent(name: string, values?: EventValues, value?: number): void
  logFacebookPurchase(value: number, currency: string, values: EventValues): void
  /** For Facebook's aggregated measurement on iPhones */
  logAggregatedEvent(name: string, value: number, currency: string, values?: EventValues): void
  /** Links Facebook's events to a customer. Null removes the link. */
  setAnalyticsUser(id: string | null): void
  setAnalyticsUserDetails(details: CustomerDetails): void
}
