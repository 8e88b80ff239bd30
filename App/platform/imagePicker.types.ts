/** `uri` shows and sends the picture; `path` ends in the kind of file that it is. */
export type PickedImage = { uri: string; path: string }

/** Lets the customer take or choose a picture. Null when they didn't; rejects when the phone could not hand it over. */
export type PickImage = (title: string) => Promise<PickedImage | null>
