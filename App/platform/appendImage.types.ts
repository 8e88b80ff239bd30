/** Adds a picture of the phone to a form that is sent. */
export type AppendImage = (
  form: FormData,
  field: string,
  image: { uri: string; name: string; type: string },
) => Promise<void>
