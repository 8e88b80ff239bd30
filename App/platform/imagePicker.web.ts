import { launchImageLibraryAsync } from 'expo-image-picker'
import type { PickImage } from './imagePicker.types'

export * from './imagePicker.types'

/** The browser asks by itself; on a phone it offers the camera too. */
export const pickImage: PickImage = async () => {
  const image = (await launchImageLibraryAsync()).assets?.[0]
  return image ? { uri: image.uri, path: image.fileName ?? image.uri } : null
}
