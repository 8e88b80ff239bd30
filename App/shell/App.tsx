import { useEffect } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { wrapRoot } from '../platform/crashReports'
import { DeepLinkManager } from '../services/links/DeepLinkManager'
import { usePersistedStoreReady } from '../services/storage/persistedStore'
import { Colors } from '../theme/Colors'
import { AppStatusBar } from './AppStatusBar'
import { useAppFonts } from './fonts'
import { RootScreen } from './RootScreen'
import { startServices } from './startUp'
import { useWasOpened } from './useWasOpened'

const AppRoot = () => useWasOpened() && <OpenedApp />

function OpenedApp() {
  const restored = usePersistedStoreReady()
  const fontsLoaded = useAppFonts()
  useEffect(() => {
    const stopServices = startServices()
    DeepLinkManager.setupListeners()
    return () => {
      stopServices()
      DeepLinkManager.cleanup()
    }
  }, [])
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <AppStatusBar backgroundColor={Colors.appColor} barStyle="light-content" />
      {restored && fontsLoaded && <RootScreen />}
    </SafeAreaProvider>
  )
}

export const App = wrapRoot(AppRoot)
