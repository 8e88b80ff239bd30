import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode as RepresentationMode,
} from 'expo-image-picker'
import { showDialog } from './dialogs'
import { explainCameraSettings } from './explainCameraSettings'
import type { PickedImage, PickImage } from './imagePicker.types'

export * from './imagePicker.types'

/** Photos in full quality take too long on a slow connection. */
const options: ImagePickerOptions = {
  quality: 0.7,
  // Without it, iPhones return HEIC files, which many computers can't show, and ignore `quality`.
  preferredAssetRepresentationMode: RepresentationMode.Compatible,
}

export const pickImage: PickImage = title =>
  new Promise((resolve, reject) => {
    const pickWith = (pick: () => Promise<PickedImage | null>) => () => void pick().then(resolve, reject)
    showDialog(
      title,
      '',
      [
        { text: 'Cancel', onPress: () => resolve(null) },
        { text: 'Take Photo', onPress: pickWith(takePhoto) },
        {
          text: 'Choose from Library',
          onPress: pickWith(async () => pickedImage(await launchImageLibraryAsync(options))),
        },
      ],
      false,
    )
  })

async function takePhoto() {
  const { granted } = await requestCameraPermissionsAsync()
  if (granted) return pickedImage(await launchCameraAsync(options))
  explainCameraSettings()
  return null
}

function pickedImage({ assets }: ImagePickerResult): PickedImage | null {
  const image = assets?.[0]
  // Not `fileName`: it keeps its extension even if Android has saved the image as a JPEG.
  return image ? { uri: image.uri, path: image.uri } : null
}
