import { BackHandler } from 'react-native'

/** Calls the handler when the phone's back button is pressed, newest first; true means that it has dealt with it. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

export const leaveApp = () => BackHandler.exitApp()
