import { BackHandler } from 'react-native'

/** Adds a handler for the phone's back button. The newest one runs first, and returns true to stop the others. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

export const leaveApp = () => BackHandler.exitApp()

/** Only browsers need it: on phones the navigator itself listens to the back button. */
export const setLeaveScreen = (_leave: () => boolean) => {}
