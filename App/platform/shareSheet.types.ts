export type SharedContent = { title?: string; message: string; url?: string }

/** Returns false if the customer has cancelled, or if sharing isn't possible. */
export type ShareSheet = (content: SharedContent) => Promise<boolean>
