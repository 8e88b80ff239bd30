import type { AddPicture } from './formPicture.types'

/** Phones read the file themselves when the form is sent. */
export const addPicture: AddPicture = async (form, field, picture) => form.append(field, picture as unknown as Blob)
