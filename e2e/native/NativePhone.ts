import { readFileSync } from 'node:fs'
import { format } from 'node:util'
import { createContext, runInContext } from 'node:vm'
import { type PhoneSystem, phoneBundle } from '../../scripts/phoneBuild'
import { ACTION_TIMEOUT_MS } from '../phone'
import { type LinkedModules, linkedModules, withoutPrefix } from './linkedModules'
import { nativeModules, type Opening, type PhoneContent } from './nativeModules'
import { NativeScreen } from './NativeScreen'
import { scheduler } from './scheduler'

/** The notification library's number for a pressed notification */
const NOTIFICATION_PRESSED = 1

type Run = (...args: unknown[]) => void
type Callable = Record<string, Run>

const linked: Partial<Record<PhoneSystem, Promise<LinkedModules>>> = {}

/**
 * Runs the phones' JavaScript bundle in Node. Fakes replace the native modules, and a tree of plain records replaces
 * the native views.
 */
export class NativePhone {
  /**
   * Warnings and errors that the app has logged, and buttons that VoiceOver can't reach. Uncaught errors fail the test
   * anyway.
   */
  readonly errors: string[] = []
  /** What the screen reader has been asked to speak */
  readonly announcements: string[] = []
  /** What the native crash reporter knows of the customer's way through the app */
  readonly breadcrumbs: unknown[] = []
  private readonly screen: NativeScreen
  /** JavaScript modules that the native side calls */
  private readonly callableModules = new Map<string, () => Callable>()
  private isOn = true
  private readonly world: Record<string, unknown> & { RN$stopSurface?: (window: number) => void } = {}
  private window = 1
  private opening: Opening = {}

  static async open(system: PhoneSystem, content: PhoneContent): Promise<NativePhone> {
    linked[system] ??= linkedModules(system)
    return new NativePhone(system, await linked[system], content)
  }

  private constructor(
    private readonly system: PhoneSystem,
    linked: LinkedModules,
    content: PhoneContent,
  ) {
    const { turbo, expo } = nativeModules(system, linked, content, () => this.opening, this.emit, this)
    const hasView = (name: string) => {
      const [, expoModule] = /^ViewManagerAdapter_([^_]+)/.exec(name) ?? []
      return expoModule ? linked.expo.has(expoModule) : linked.reactNative.has(withoutPrefix(name))
    }
    this.screen = new NativeScreen(hasView)
    const engine = this.createEngine()
    Object.assign(this.world, engine, {
      global: this.world,
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, make: () => Callable) => this.callableModules.set(name, make),
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
      __nativeComponentRegistry__hasComponent: hasView,
      __turboModuleProxy: (name: string) => turbo[name],
      nativeModuleProxy: turbo,
      nativeFabricUIManager: this.screen.manager,
      nativeRuntimeScheduler: scheduler(engine.setTimeout),
      expo: {
        modules: expo,
        SharedRef: class {},
        getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      },
    })
    const file = phoneBundle(system)
    runInContext(readFileSync(file, 'utf8'), createContext(this.world), { filename: file })
    if (this.errors.length) throw new Error(this.errors.join('\n'))
    this.openWindow()
  }

  private openWindow() {
    this.window += 10
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: this.window, initialProps: {}, fabric: true })
  }

  /** Sends the app to the background and back. Android closes the window in between, but keeps the script running. */
  reopen(opening: Opening = {}) {
    this.emit('appStateDidChange', { app_state: 'background' })
    if (this.system === 'android') {
      this.world.RN$stopSurface!(this.window)
      this.opening = opening
      this.openWindow()
    } else {
      const { link, notification } = opening
      if (link) this.emit('url', { url: link })
      if (notification)
        this.emit('app.notifee.notification-event-background', { type: NOTIFICATION_PRESSED, detail: { notification } })
    }
    this.emit('appStateDidChange', { app_state: 'active' })
  }

  sees = (text: string | RegExp) => this.waitUntil(`text "${text}"`, () => this.screen.shows(text))

  /** Returns whether a screen reader offers a button with this name. */
  offers = (name: string | RegExp) => this.screen.offers(name)

  /** Presses the button with this name as soon as it exists. */
  press = (name: string | RegExp) => this.waitUntil(`button "${name}"`, () => this.screen.press(name))

  /** Fills in the field with this name as soon as it exists. */
  type = (name: string, text: string) => this.waitUntil(`field "${name}"`, () => this.screen.type(name, text))

  /** Buttons ignore a second press within half a second. */
  canPressAgain = () => new Promise(resolve => setTimeout(resolve, 500))

  /** Stops all timers and events of the app. */
  switchOff() {
    this.isOn = false
  }

  private async waitUntil(what: string, isDone: () => boolean) {
    const end = Date.now() + ACTION_TIMEOUT_MS
    do {
      // An error stays on the screen, so don't wait any longer.
      if (Date.now() > end || this.screen.shows('Try Again'))
        throw new Error(
          [`There is no ${what}. The screen shows:`, ...this.screen.texts().slice(-40), ...this.errors].join('\n'),
        )
      // Gives the app time to render the result of the last press.
      await new Promise(resolve => setTimeout(resolve, 50))
    } while (!isDone())
    this.errors.push(...this.screen.unreachableButtons().map(name => `VoiceOver can't reach the button "${name}"`))
  }

  private readonly emit = (event: string, detail: unknown) => {
    if (this.isOn) this.call('RCTDeviceEventEmitter', 'emit', event, detail)
  }

  private call(part: string, method: string, ...args: unknown[]) {
    this.callableModules.get(part)!()[method](...args)
  }

  /** The globals that the phones' engine offers besides JavaScript's own */
  private createEngine() {
    const createTimer =
      (start: (run: Run, ms?: number) => NodeJS.Timeout) =>
      (run: Run, ms?: number, ...args: unknown[]) =>
        start(() => this.isOn && run(...args), ms).unref()
    const recordError = (...texts: unknown[]) => void this.errors.push(format(...texts))
    return {
      console: { log() {}, info() {}, debug() {}, warn: recordError, error: recordError },
      setTimeout: createTimer(setTimeout),
      clearTimeout,
      setInterval: createTimer(setInterval),
      clearInterval,
      requestAnimationFrame: (run: Run) => createTimer(setTimeout)(() => run(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
      TextEncoder,
      // Otherwise React Native installs its own promises, which hide unhandled rejections.
      HermesInternal: { hasPromise: () => true },
    }
  }
}
