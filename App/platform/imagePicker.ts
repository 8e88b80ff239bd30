import {
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'
import { showDialog } from './dialogs'
import { explainCameraSettings } from './explainCameraSettings'
import type { PickedImage, PickImage } from './imagePicker.types'

export * from './imagePicker.types'

export const pickImage: PickImage = title =>
  new Promise((resolve, reject) => {
    const pickWith = (pick: () => Promise<PickedImage | null>) => () => void pick().then(resolve, reject)
    showDialog(
      title,
      '',
      [
        { text: 'Cancel', onPress: () => resolve(null) },
        { text: 'Take Photo', onPress: pickWith(takePhoto) },
        { text: 'Choose from Library', onPress: pickWith(async () => pickedImage(await launchImageLibraryAsync())) },
      ],
      false,
    )
  })

async function takePhoto() {
  const { granted } = await requestCameraPermissionsAsync()
  if (granted) return pickedImage(await launchCameraAsync())
  explainCameraSettings()
  return null
}

function pickedImage({ assets }: ImagePickerResult): PickedImage | null {
  const image = assets?.[0]
  return image ? { uri: image.uri, path: image.fileName ?? image.uri } : null
}
