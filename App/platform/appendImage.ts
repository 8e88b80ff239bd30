import type { AppendImage } from './appendImage.types'

/** On phones the file is read when the form is sent. */
export const appendImage: AppendImage = async (form, field, image) => form.append(field, image as unknown as Blob)
