/*
 * Reads the whole image into memory first, because a browser's form needs a real file.
 */
import type { AppendImage } from './appendImage.types'

export const appendImage: AppendImage = async (form, field, { uri, name, type }) => {
  const file = await fetch(uri)
  const bytes = await file.blob()
  form.append(field, new File([bytes], name, { type }))
}
