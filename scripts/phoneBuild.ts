import { readdirSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, resolve } from 'node:path'
import { type Outcome, run } from './run'

export type PhoneSystem = 'android' | 'ios'

const folder = 'dist/phones'

/** Bundles the app for phones as plain JavaScript, not yet compiled for their engine. */
export const bundleForPhones = (): Promise<Outcome> =>
  run(
    'expo',
    'export --platform android --platform ios --no-minify --no-bytecode --output-dir'.split(' ').concat(folder),
  )

export function phoneBundle(system: PhoneSystem): string {
  const scripts = `${folder}/_expo/static/js/${system}`
  return `${scripts}/${readdirSync(scripts)[0]}`
}

export async function compileForPhones(): Promise<Outcome> {
  const outcomes = await Promise.all(
    (['android', 'ios'] as const).map(system =>
      run(hermesCompilerPath(), ['-emit-binary', '-O', '-w', '-out', `${folder}/${system}.hbc`, phoneBundle(system)]),
    ),
  )
  return { ok: outcomes.every(({ ok }) => ok), output: outcomes.map(({ output }) => output).join('\n') }
}

/** Its package has none for Linux on ARM. */
export const hasHermesCompiler = process.platform !== 'linux' || process.arch === 'x64'

/** Resolved from React Native, like Expo's export, Android's build and CocoaPods do */
function hermesCompilerPath(): string {
  const fromReactNative = createRequire(resolve('node_modules/react-native/package.json'))
  const folders: Partial<Record<NodeJS.Platform, string>> = { darwin: 'osx-bin', win32: 'win64-bin' }
  return resolve(
    dirname(fromReactNative.resolve('hermes-compiler/package.json')),
    `hermesc/${folders[process.platform] ?? 'linux64-bin'}/hermesc`,
  )
}
