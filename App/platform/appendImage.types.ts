/** Adds an image file to a form. */
export type AppendImage = (
  form: FormData,
  field: string,
  image: { uri: string; name: string; type: string },
) => Promise<void>
