import type { PhoneSystem } from '../../scripts/phoneBuild'
import { type LinkedModules, withoutPrefix } from './linkedModules'
import { networking } from './networking'
import { paymentModules } from './paymentModules'

export type PhoneContent = { settings: Record<string, string>; stored: Record<string, string> }
/** What the customer has pressed to open the app; its icon without either */
export type Opening = { link?: string; notification?: { id: string; data: Record<string, string> } }
/** Tells the app of an event of the system. */
export type Emit = (event: string, detail: unknown) => void
type Modules = Record<string, object>
type Done = (error: null, found?: unknown) => void

/**
 * The native halves of the modules that the linked packages register on this system. An order needs the answers of
 * some; the others are there, and have nothing to tell.
 */
export function nativeModules(
  system: PhoneSystem,
  linked: LinkedModules,
  { settings, stored }: PhoneContent,
  opening: () => Opening,
  emit: Emit,
) {
  const size = { width: 412, height: 892, scale: 2, fontScale: 1 }
  const storage = new Map(Object.entries(stored))
  const launchLink = { getInitialURL: async () => opening().link ?? null }
  const turbo: Modules = {
    AppState: withConstants({ initialAppState: 'active' }),
    DeviceInfo: withConstants({ Dimensions: { window: size, screen: size } }),
    // Android's module wants the app's id as soon as it is asked for.
    get FBAppEventsLogger() {
      if (system === 'android' && !settings.FACEBOOK_APP_ID) throw new Error('The Facebook SDK has no application id')
      return {}
    },
    IntentAndroid: launchLink,
    LinkingManager: launchLink,
    NativeMicrotasksCxx: { queueMicrotask },
    // Every flag stays as React Native has it by default.
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => undefined }),
    Networking: networking(system, emit),
    NotifeeApiModule: { getInitialNotification: async () => opening().notification && { ...opening() } },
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
    RNCSafeAreaContext: withConstants({
      initialWindowMetrics: { insets: { top: 24, right: 0, bottom: 0, left: 0 }, frame: { x: 0, y: 0, ...size } },
    }),
    // Firebase looks whether a method is there before it calls it.
    NativeRNFBTurboAnalytics: { logEvent: resolveNothing },
    NativeRNFBTurboApp: withConstants({ NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }] }),
    NativeRNFBTurboMessaging: { signalBackgroundMessageHandlerSet: resolveNothing },
    ...paymentModules(system, settings, emit),
  }
  const expo: Modules = {
    ExponentConstants: { manifest: { extra: { settings } } },
    ExpoApplication: { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '267' },
    ExpoDevice: { modelName: 'Phone', osName: system, osVersion: '18' },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoLocation: {
      hasServicesEnabledAsync: async () => true,
      requestForegroundPermissionsAsync: async () => ({ granted: true }),
      getForegroundPermissionsAsync: async () => ({ granted: true }),
      getCurrentPositionAsync: async () => ({ coords: { latitude: 18.529, longitude: 73.874 } }),
    },
  }
  return {
    turbo: exposeLinked(turbo, name => linked.reactNative.has(withoutPrefix(name))),
    expo: exposeLinked(expo, name => linked.expo.has(name)),
  }
}

const withConstants = (given: object) => ({ getConstants: () => given })

const exposeLinked = (known: Modules, isLinked: (name: string) => boolean) =>
  new Proxy(known, {
    get: (own, name) => (isLinked(String(name)) ? withDefaults(own[String(name)] ?? {}) : undefined),
  })

const withDefaults = (known: object) =>
  new Proxy(known, { get: (own, name) => Reflect.get(own, name) ?? (name === 'then' ? undefined : resolveNothing) })

/** Also stands for a class, which an async function couldn't. */
function resolveNothing() {
  return Promise.resolve()
}
