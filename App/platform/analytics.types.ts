export type EventValues = Record<string, unknown>

/** What helps Facebook to recognise the customer */
export type CustomerDetails = { phone: string; email: string; firstName: string; lastName: string }

export type Analytics = {
  /** A Firebase event. Rejects when Firebase can't be reached on this device; the others never fail. */
  logEvent(name: string, values?: EventValues): Promise<void>
  /** `value` is an amount that Facebook adds up. */
  logFacebookEvent(name: string, values?: EventValues, value?: number): void
  logFacebookPurchase(value: number, currency: string, values: EventValues): void
  /** For Facebook's aggregated measurement, which exists on iPhones only. */
  logAggregatedEvent(name: string, value: number, currency: string, values?: EventValues): void
  /** Ties Facebook's events to a customer, or to nobody. */
  setAnalyticsUser(id: string | null): void
  setAnalyticsUserDetails(details: CustomerDetails): void
}
