import './App/platform/cryptoPolyfill'
import './App/platform/crashReports'
import './App/platform/pageSetup'
import { registerRootComponent } from 'expo'
import { App } from './App/shell/App'
import { registerBackgroundPush } from './App/services/push/pushMessages'

// A message can wake the app without a screen: whoever takes it is known before the first one.
registerBackgroundPush()
registerRootComponent(App)
