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
    const start = (picking: () => Promise<PickedImage | null>) => () => void picking().then(resolve, reject)
    showDialog(
      title,
      '',
      [
        { text: 'Cancel', onPress: () => resolve(null) },
        { text: 'Take Photo', onPress: start(takePhoto) },
        { text: 'Choose from Library', onPress: start(async () => pickedImage(await launchImageLibraryAsync())) },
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
  const picture = assets?.[0]
  return picture ? { uri: picture.uri, path: picture.fileName ?? picture.uri } : null
}
