export type SharedContent = { title?: string; message: string; url?: string }

/** Lets the customer pass this on. False when they didn't, or when there is no way to. */
export type ShareSheet = (content: SharedContent) => Promise<boolean>
