/** An account of the phone's owner; its name is an e-mail address. */
export type DeviceAccount = { name: string }

/** Asks for the permission first. None when the customer refuses, and where apps don't get to see accounts. */
export type ReadGoogleAccounts = () => Promise<DeviceAccount[]>
