/** What led the customer to the app, as the store words it: "utm_source=…&referrer=…". Null when nobody knows. */
export type InstallReferrer = () => Promise<string | null>
