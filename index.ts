import './App/platform/cryptoPolyfill'
import './App/platform/crashReports'
import './App/platform/pageSetup'
import { registerRootComponent } from 'expo'
import { App } from './App/shell/App'
import { registerBackgroundPush } from './App/services/push/pushMessages'

// A push message can start the app without a screen, so its handler is registered before the first render.
registerBackgroundPush()
registerRootComponent(App)
