/** `uri` is for showing and sending the image, `path` ends with its file extension. */
export type PickedImage = { uri: string; path: string }

/** Returns null if the customer has picked nothing. Rejects if the phone can't provide the image. */
export type PickImage = (title: string) => Promise<PickedImage | null>
