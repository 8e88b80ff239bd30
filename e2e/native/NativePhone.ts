import { readFileSync } from 'node:fs'
import { format } from 'node:util'
import { createContext, runInContext } from 'node:vm'
import { type PhoneSystem, phoneBundle } from '../../scripts/phoneBuild'
import { nativeModules, type PhoneContent } from './nativeModules'
import { NativeScreen } from './NativeScreen'
import { scheduler } from './scheduler'

/** What hangs fails; what is slow because the machine is busy doesn't. */
const PATIENCE = 60_000

type Run = (...args: unknown[]) => void
type Callable = Record<string, Run>

/**
 * Runs the bundle that phones get, without a page: stand-ins answer what React Native and the libraries ask of the
 * system, and what the app draws becomes plain records.
 */
export class NativePhone {
  /** What the app has complained of. An exception or a rejection that nobody catches fails the test by itself. */
  readonly errors: string[] = []
  private readonly screen = new NativeScreen()
  /** Parts of React Native that the system calls. */
  private readonly callable = new Map<string, () => Callable>()
  private isOn = true

  constructor(system: PhoneSystem, content: PhoneContent) {
    const { turbo, expo } = nativeModules(system, content, (event, args) => {
      if (this.isOn) this.call('RCTDeviceEventEmitter', 'emit', event, args)
    })
    const engine = this.engine()
    const world: Record<string, unknown> = {
      ...engine,
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, make: () => Callable) => this.callable.set(name, make),
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
      __nativeComponentRegistry__hasComponent: () => true,
      __turboModuleProxy: (name: string) => turbo[name],
      nativeModuleProxy: turbo,
      nativeFabricUIManager: this.screen.manager,
      nativeRuntimeScheduler: scheduler(engine.setTimeout),
      expo: {
        modules: expo,
        SharedRef: class {},
        getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      },
    }
    world.global = world
    const file = phoneBundle(system)
    runInContext(readFileSync(file, 'utf8'), createContext(world), { filename: file })
    if (this.errors.length) throw new Error(this.errors.join('\n'))
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true })
  }

  /** Waits until the customer can read this. */
  sees = (text: string | RegExp) => this.until(`"${text}" to read`, () => this.screen.shows(text))

  /** Presses what has this name, as soon as it is there. */
  press = (name: string | RegExp) => this.until(`"${name}" to press`, () => this.screen.press(name))

  /** Nothing of the app runs from then on. */
  switchOff() {
    this.isOn = false
  }

  private async until(what: string, isSo: () => boolean) {
    const end = Date.now() + PATIENCE
    while (!isSo()) {
      // An error view stays until the customer presses its button.
      if (Date.now() > end || this.screen.shows('Try Again'))
        throw new Error([`No ${what}, but:`, ...this.screen.texts().slice(-40), ...this.errors].join('\n'))
      await new Promise(resolve => setTimeout(resolve, 50))
    }
  }

  private call(part: string, method: string, ...args: unknown[]) {
    this.callable.get(part)!()[method](...args)
  }

  /** What the phones' engine has beside the language itself. */
  private engine() {
    const timed =
      (start: (run: Run, ms?: number) => NodeJS.Timeout) =>
      (run: Run, ms?: number, ...args: unknown[]) =>
        start(() => this.isOn && run(...args), ms).unref()
    const complain = (...words: unknown[]) => void this.errors.push(format(...words))
    return {
      console: { log() {}, info() {}, debug() {}, warn: complain, error: complain },
      setTimeout: timed(setTimeout),
      clearTimeout,
      setInterval: timed(setInterval),
      clearInterval,
      requestAnimationFrame: (run: Run) => timed(setTimeout)(() => run(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
      TextEncoder,
      // Without it React Native would bring promises of its own, which lose what nobody catches.
      HermesInternal: { hasPromise: () => true },
    }
  }
}
