import type { AddPicture } from './formPicture.types'

export const addPicture: AddPicture = async (form, field, { uri, name, type }) => {
  const file = await fetch(uri)
  const bytes = await file.blob()
  form.append(field, new File([bytes], name, { type }))
}
