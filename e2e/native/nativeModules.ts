import type { PhoneSystem } from '../../scripts/phoneBuild'
import { networking, type Tell } from './networking'

export type PhoneContent = { settings: Record<string, string>; stored: Record<string, string> }
type Modules = Record<string, object>
type Done = (error: null, found?: unknown) => void

/** The native halves of React Native's, the libraries' and Expo's modules, as far as an order needs their answers. */
export function nativeModules(system: PhoneSystem, { settings, stored }: PhoneContent, tell: Tell) {
  const size = { width: 412, height: 892, scale: 2, fontScale: 1 }
  const storage = new Map(Object.entries(stored))
  const turbo: Modules = {
    AppState: constants({ initialAppState: 'active' }),
    DeviceInfo: constants({ Dimensions: { window: size, screen: size } }),
    NativeMicrotasksCxx: { queueMicrotask },
    // Every flag stays as React Native has it by default.
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => undefined }),
    Networking: networking(system, tell),
    RNCAsyncStorage: {
      multiGet: (keys: string[], done: Done) =>
        done(
          null,
          keys.map(key => [key, storage.get(key) ?? null]),
        ),
      multiSet(pairs: [string, string][], done: Done) {
        for (const [key, text] of pairs) storage.set(key, text)
        done(null)
      },
    },
    RNCSafeAreaContext: constants({
      initialWindowMetrics: { insets: { top: 24, right: 0, bottom: 0, left: 0 }, frame: { x: 0, y: 0, ...size } },
    }),
    // Firebase looks whether a method is there before it calls it.
    NativeRNFBTurboAnalytics: { logEvent: silent },
    NativeRNFBTurboApp: constants({ NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }] }),
    NativeRNFBTurboMessaging: { signalBackgroundMessageHandlerSet: silent },
  }
  const expo: Modules = {
    ExponentConstants: { manifest: { extra: { settings } } },
    ExpoApplication: { nativeApplicationVersion: '1.0.0' },
    ExpoDevice: { modelName: 'Phone', osName: system, osVersion: '18' },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoLocation: {
      hasServicesEnabledAsync: async () => true,
      requestForegroundPermissionsAsync: async () => ({ granted: true }),
      getForegroundPermissionsAsync: async () => ({ granted: true }),
      getCurrentPositionAsync: async () => ({ coords: { latitude: 18.529, longitude: 73.874 } }),
    },
  }
  return { turbo: withOthers(turbo), expo: withOthers(expo) }
}

const constants = (given: object) => ({ getConstants: () => given })

/** The app looks for these, and does without. */
const absent = new Set<unknown>([
  'EXDevLauncher',
  'ExpoGo',
  'ExpoUpdates',
  'NativePerformanceCxx',
  'PlatformLocalStorage',
  'RNC_AsyncSQLiteDBStorage',
])

/** Every other module is there, and has nothing to tell. */
const withOthers = (modules: Modules) =>
  new Proxy(modules, { get: (own, name) => (absent.has(name) ? undefined : withRest(own[String(name)] ?? {})) })

const withRest = (known: object) =>
  new Proxy(known, { get: (own, name) => Reflect.get(own, name) ?? (name === 'then' ? undefined : silent) })

/** Also stands for a class, which an async function couldn't. */
function silent() {
  return Promise.resolve()
}
