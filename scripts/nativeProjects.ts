import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'
import { type Outcome, run } from './run'

const folder = '.cache/native'
// Copied, since pictures that lie behind a link are refused.
const copied = ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'App', 'native']
const linked = ['modules', 'sandbox', 'node_modules']

/** Generates the Android and iOS projects once, beside the real ones, and looks whether our settings arrived. */
export async function generateNativeProjects(): Promise<Outcome> {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  for (const part of copied) cpSync(part, `${folder}/${part}`, { recursive: true })
  for (const part of linked) if (existsSync(part)) symlinkSync(resolve(part), `${folder}/${part}`)
  const template = 'expo-template-bare-minimum@56.0.37'
  const outcome = await run('expo', ['prebuild', '--no-install', '--template', template, folder], { EXPO_OFFLINE: '' })
  if (!outcome.ok) return outcome
  const faults = expected
    .filter(([file, text]) => !readFileSync(`${folder}/${file}`, 'utf8').includes(text))
    .map(([file, text]) => `${file} lacks ${text}`)
  const compiler = compilerForPhones()
  if (compiler !== SOUND_COMPILER)
    faults.push(`hermes-compiler is ${compiler}, and only ${SOUND_COMPILER} is known good`)
  return { ok: faults.length === 0, output: faults.join('\n') }
}

/** Earlier ones lose what an `await` inside a literal or a condition gives: customers sign in and are nobody. */
const SOUND_COMPILER = '250829098.0.12'

/** Expo's export, Android's build and CocoaPods all take the one that React Native finds. */
const compilerForPhones = (): string =>
  createRequire(resolve('node_modules/react-native/package.json'))('hermes-compiler/package.json').version

const expected = [
  [
    'android/app/build.gradle',
    "'hermes-compiler/package.json', { paths: [require.resolve('react-native/package.json')] }",
  ],
  ['android/app/build.gradle', "applicationId 'com.app.tessara.brivola'"],
  ['android/app/src/main/AndroidManifest.xml', 'android.permission.ACCESS_FINE_LOCATION'],
  ['android/app/src/main/AndroidManifest.xml', 'net.one97.paytm'],
  ['ios/Brivola/Info.plist', 'NSLocationWhenInUseUsageDescription'],
  ['ios/Brivola/Info.plist', '<string>brivola</string>'],
  ['ios/Brivola/Info.plist', '<string>remote-notification</string>'],
  ['ios/Brivola/Brivola.entitlements', 'aps-environment'],
  ['android/app/src/main/AndroidManifest.xml', 'default_notification_channel_id" android:value="default'],
]
