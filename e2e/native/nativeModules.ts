import type { PhoneSystem } from '../../scripts/phoneBuild'
import { type LinkedModules, withoutPrefix } from './linkedModules'
import { networking } from './networking'
import { paymentModules } from './paymentModules'

export type PhoneContent = { settings: Record<string, string>; stored: Record<string, string> }
/** The link or notification that opens the app. With neither, the customer has pressed its icon. */
export type Opening = { link?: string; notification?: { id: string; data: Record<string, string> } }
/** Sends an event of the system to the app. */
export type Emit = (event: string, detail: unknown) => void
type Modules = Record<string, object>
type Done = (error: null, found?: unknown) => void

/**
 * Fakes for the native modules of all linked packages. Those that an order needs return data, all others return
 * nothing.
 */
export function nativeModules(
  system: PhoneSystem,
  linked: LinkedModules,
  { settings, stored }: PhoneContent,
  opening: () => Opening,
  emit: Emit,
  { breadcrumbs, announcements }: { breadcrumbs: unknown[]; announcements: string[] },
) {
  const size = { width: 412, height: 892, scale: 2, fontScale: 1 }
  const storage = new Map(Object.entries(stored))
  const launchLink = { getInitialURL: async () => opening().link ?? null }
  const announce = (message: string) => void announcements.push(message)
  const turbo: Modules = {
    AccessibilityInfo: { announceForAccessibility: announce },
    AccessibilityManager: { announceForAccessibilityWithOptions: announce },
    AppState: withConstants({ initialAppState: 'active' }),
    DeviceInfo: withConstants({ Dimensions: { window: size, screen: size } }),
    // Android's module throws as soon as it is accessed without an app id.
    get FBAppEventsLogger() {
      if (system === 'android' && !settings.FACEBOOK_APP_ID) throw new Error('The Facebook SDK has no application id')
      return {}
    },
    IntentAndroid: launchLink,
    LinkingManager: launchLink,
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => performance.timeOrigin },
    // Undefined keeps React Native's default for every flag.
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => undefined }),
    Networking: networking(system, emit),
    NotifeeApiModule: {
      getInitialNotification: async () => opening().notification && { ...opening(), pressAction: { id: 'default' } },
    },
    RNSentry: {
      initNativeSdk: async () => true,
      addBreadcrumb: (breadcrumb: unknown) => void breadcrumbs.push(breadcrumb),
      clearBreadcrumbs: () => void breadcrumbs.splice(0),
    },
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
    // Firebase checks whether a method exists before it calls it.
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
  if (!settings.FACEBOOK_APP_ID)
    expo.ExpoTrackingTransparency = { getPermissionsAsync: endApp, requestPermissionsAsync: endApp }
  return {
    turbo: exposeLinked(turbo, name => linked.reactNative.has(withoutPrefix(name))),
    expo: exposeLinked(expo, name => linked.expo.has(name)),
  }
}

/** iPhones end an app that asks for a permission without giving a reason in its Info.plist. */
const endApp = () => void Promise.reject(new Error('The app gives no reason for tracking'))

const withConstants = (given: object) => ({ getConstants: () => given })

const exposeLinked = (known: Modules, isLinked: (name: string) => boolean) =>
  new Proxy(known, {
    get: (own, name) => (isLinked(String(name)) ? withDefaults(own[String(name)] ?? {}) : undefined),
  })

const withDefaults = (known: object) =>
  new Proxy(known, { get: (own, name) => Reflect.get(own, name) ?? (name === 'then' ? undefined : resolveNothing) })

/** Not async, because some modules call it with `new`. */
function resolveNothing() {
  return Promise.resolve()
}
