/** An app by its package on Android and by the scheme it opens on iPhones, without "://". */
export type OtherApp = { androidPackage: string; iosScheme: string }

/** False also when the phone doesn't tell: it only knows of apps that `app.config.ts` names. */
export type IsInstalled = (app: OtherApp) => Promise<boolean>
