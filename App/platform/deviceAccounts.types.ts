/** An account of the phone's owner. Its name is an e-mail address. */
export type DeviceAccount = { name: string }

/** Asks for the permission first. The list is empty if the customer refuses, or if apps can't see accounts. */
export type ReadGoogleAccounts = () => Promise<DeviceAccount[]>
