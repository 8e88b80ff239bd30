import './App/platform/randomSource'
import './App/platform/pageSetup'
import { registerRootComponent } from 'expo'
import { App } from './App/core/App'

registerRootComponent(App)
