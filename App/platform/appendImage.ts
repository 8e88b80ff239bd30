import type { AppendImage } from './appendImage.types'

/** Phones read the file themselves when the form is sent. */
export const appendImage: AppendImage = async (form, field, image) => form.append(field, image as unknown as Blob)
