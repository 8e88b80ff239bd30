/** An app by its Android package and its iOS scheme, without "://" */
export type OtherApp = { androidPackage: string; iosScheme: string }

/** Also false if the phone doesn't tell: it only does for apps that are listed in `app.config.ts`. */
export type IsInstalled = (app: OtherApp) => Promise<boolean>
