import { hideAsync, preventAutoHideAsync, setOptions } from 'expo-splash-screen'

// Otherwise the splash image disappears with the first render.
void preventAutoHideAsync().catch(() => {})
setOptions({ duration: 220, fade: true })

export const hideBootSplash = (): Promise<void> => hideAsync()
