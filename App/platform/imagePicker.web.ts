import { launchImageLibraryAsync } from 'expo-image-picker'
import type { PickImage } from './imagePicker.types'

export * from './imagePicker.types'

/** The browser shows its own dialog. On phones it also offers the camera. */
export const pickImage: PickImage = async () => {
  const image = (await launchImageLibraryAsync()).assets?.[0]
  return image ? { uri: image.uri, path: image.fileName ?? image.uri } : null
}
