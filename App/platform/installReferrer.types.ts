/** The campaign or friend that led to the installation, such as "utm_source=…&referrer=…". Null if unknown. */
export type InstallReferrer = () => Promise<string | null>
