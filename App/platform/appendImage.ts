import type { AppendImage } from './appendImage.types'

/** Phones read the file themselves when the form is sent. */
export const appendImage: AppendImage = async (form, field, picture) => form.append(field, picture as unknown as Blob)
