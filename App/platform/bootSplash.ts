import { hideAsync, preventAutoHideAsync, setOptions } from 'expo-splash-screen'

// The launch picture would otherwise go as soon as anything is drawn.
void preventAutoHideAsync().catch(() => {})
setOptions({ duration: 220, fade: true })

export const hideBootSplash = (): Promise<void> => hideAsync()
