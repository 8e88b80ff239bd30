import { showDialog } from './dialogs'
import { openAppSettings } from './outsideLinks'

/** After a refusal, the camera can only be allowed in the phone's settings. */
export const explainCameraSettings = () =>
  showDialog('Camera Permission Denied', 'To enable camera, please go to your device settings.', [
    { text: 'Cancel' },
    { text: 'Open Settings', onPress: openAppSettings },
  ])
