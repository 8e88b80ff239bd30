import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { createRequire } from 'node:module'
import { basename, resolve } from 'node:path'
import { type Outcome, run } from './run'

const folder = '.cache/native'
// Copied, since pictures that lie behind a link are refused.
const copiedPaths = ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'App', 'native']
const linkedPaths = ['modules', 'sandbox', 'node_modules']

const read = (file: string) => readFileSync(`${folder}/${file}`, 'utf8')
const manifest = 'android/app/src/main/AndroidManifest.xml'

/** Generates the Android and iOS projects beside the real ones, and looks whether they hold what a build needs. */
export async function generateNativeProjects(): Promise<Outcome> {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  for (const part of copiedPaths) cpSync(part, `${folder}/${part}`, { recursive: true })
  for (const part of linkedPaths) if (existsSync(part)) symlinkSync(resolve(part), `${folder}/${part}`)

  const problems = await checkRequiredSettings()
  for (const { settings, texts } of rounds) {
    const outcome = await generate(settings)
    if (!outcome.ok) return outcome
    problems.push(...checkTexts(texts))
  }
  problems.push(...checkPermissions(), ...(await checkPaymentHeaders()), ...checkFirebaseKeys())
  const compiler = installedHermesCompiler()
  if (compiler !== HERMES_COMPILER_VERSION)
    problems.push(`hermes-compiler is ${compiler}, and only ${HERMES_COMPILER_VERSION} is known good`)
  return { ok: problems.length === 0, output: problems.join('\n') }
}

const generate = (settings: Record<string, string>, ...more: string[]) =>
  run('expo', ['prebuild', '--no-install', ...more, folder], settings)

const requiredSettings = {
  android: { GOOGLE_SERVICES_JSON: './native/google-services.json', GOOGLE_MAPS_KEY: 'maps-key' },
  ios: { GOOGLE_SERVICES_PLIST: './native/GoogleService-Info.plist' },
}
const emptySettings = { GOOGLE_MAPS_KEY: '', GOOGLE_SERVICES_JSON: '', GOOGLE_SERVICES_PLIST: '', FACEBOOK_APP_ID: '' }
const customServer = { ...emptySettings, API_URL: 'https://platform.example/', BASE_DEEP_LINK: '' }

/** An app without these would stop at its start or at a map, so the making of its project does, and leaves nothing. */
async function checkRequiredSettings(): Promise<string[]> {
  const problems: string[] = []
  for (const system of ['android', 'ios'] as const) {
    const { ok, output } = await generate(customServer, '--platform', system)
    const names = Object.keys(requiredSettings[system])
    if (ok || !output.includes(`Set ${names.join(' and ')}`))
      problems.push(`${system} is made without ${names}: ${output}`)
    if (existsSync(`${folder}/${system}`)) problems.push(`${system} is left half made`)
  }
  return problems
}

type ExpectedTexts = [file: string, text: string][]

/** What was added to a file twice is as bad as what is missing. */
const checkTexts = (texts: ExpectedTexts) =>
  texts.flatMap(([file, text]) => {
    const times = read(file).split(text).length - 1
    return times === 1 ? [] : `${file} has ${times} times, not once: ${text}`
  })

const sandboxTexts: ExpectedTexts = [
  [
    'android/app/build.gradle',
    "'hermes-compiler/package.json', { paths: [require.resolve('react-native/package.json')] }",
  ],
  ['android/app/build.gradle', "applicationId 'com.app.tessara.brivola'"],
  ['android/build.gradle', 'finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }'],
  ['android/app/src/main/res/values/strings.xml', 'expo_system_ui_user_interface_style" translatable="false">light'],
  [manifest, 'net.one97.paytm'],
  [manifest, 'com.google.android.geo.API_KEY'],
  [manifest, 'default_notification_channel_id" android:value="default'],
  [manifest, 'com.razorpay.rn.custom.RazorpayPaymentActivity'],
  ['node_modules/react-native-customui/android/src/main/AndroidManifest.xml', 'custom.RazorpayPaymentActivity'],
  ['ios/Brivola/Info.plist', '<string>brivola</string>'],
  ['ios/Brivola/Info.plist', '<string>remote-notification</string>'],
  ['ios/Brivola/Info.plist', '<key>AppStoreID</key>'],
  ['ios/Brivola/Brivola.entitlements', 'aps-environment'],
  ['ios/Podfile', '../native/fixReactImports.mjs'],
  ['ios/Podfile.properties.json', 'react-native-customui'],
]

/** Without what may be missing, and then over what is there, as after a change of the settings. */
const rounds: { settings: Record<string, string>; texts: ExpectedTexts }[] = [
  {
    settings: { ...customServer, ...requiredSettings.android, ...requiredSettings.ios },
    texts: [['ios/Brivola/Brivola.entitlements', 'applinks:platform.example']],
  },
  { settings: { ...emptySettings, API_URL: '' }, texts: sandboxTexts },
]

/** What app and libraries may ask of Android, since something uses it. */
const usedPermissions = [
  'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.ACCESS_FINE_LOCATION',
  'android.permission.ACCESS_NETWORK_STATE',
  'android.permission.CAMERA',
  'android.permission.FOREGROUND_SERVICE', // work that libraries put off, as the next three
  'android.permission.RECEIVE_BOOT_COMPLETED',
  'android.permission.WAKE_LOCK',
  'android.permission.VIBRATE',
  'android.permission.GET_ACCOUNTS',
  'android.permission.INTERNET',
  'android.permission.POST_NOTIFICATIONS',
  'android.permission.READ_CONTACTS',
  'android.permission.WRITE_EXTERNAL_STORAGE', // a photo taken on Android 9 or older
  'com.google.android.gms.permission.AD_ID', // Firebase's statistics
]

function checkPermissions(): string[] {
  const permissionsIn = (text: string) => [...text.matchAll(/<uses-permission[^>]*android:name="([^"]+)"[^>]*>/g)]
  const ownPermissions = permissionsIn(read(manifest))
  const isRemoved = (name: string) =>
    ownPermissions.some(([entry, its]) => its === name && entry.includes('tools:node="remove"'))
  const all = [...ownPermissions, ...libraryManifests().flatMap(file => permissionsIn(readFileSync(file, 'utf8')))]
  const unused = all.map(([, name]) => name).filter(name => !usedPermissions.includes(name) && !isRemoved(name))
  const defaults = read('ios/Brivola/Info.plist').match(/<string>Allow \$\(PRODUCT_NAME\).*/g) ?? []
  return [
    ...new Set(unused.map(name => `Android's app asks for ${name}, which nothing uses`)),
    ...defaults.map(reason => `an iPhone's question has no reason of ours: ${reason}`),
  ]
}

function libraryManifests(): string[] {
  const scopes = readdirSync('node_modules').filter(name => name.startsWith('@'))
  return ['modules', 'node_modules', ...scopes.map(scope => `node_modules/${scope}`)]
    .flatMap(parent => readdirSync(parent).map(name => `${parent}/${name}/android/src/main/AndroidManifest.xml`))
    .filter(file => existsSync(file))
}

/** The payment module as "pod install" leaves it: each header of React's that it names is there. */
async function checkPaymentHeaders(): Promise<string[]> {
  const copy = `${folder}/payment-module`
  cpSync('node_modules/react-native-customui/ios', copy, { recursive: true })
  const { ok, output } = await run(process.execPath, ['native/fixReactImports.mjs', copy])
  if (!ok) return [output]
  const headers = readdirSync('node_modules/react-native/React', { recursive: true, encoding: 'utf8' })
  return readdirSync(copy)
    .filter(name => /\.[hm]$/.test(name))
    .flatMap(name => [...readFileSync(`${copy}/${name}`, 'utf8').matchAll(/^#import (["<])(?:React\/)?(RCT\w+\.h)/gm)])
    .filter(([, quote, header]) => quote !== '<' || !headers.some(file => basename(file) === header))
    .map(([line]) => `the payment module doesn't find ${line}`)
}

/** Firebase ends an app at its start whose key doesn't look like one, the sandbox's made-up key too. */
const checkFirebaseKeys = () =>
  ['google-services.json', 'GoogleService-Info.plist']
    .filter(file => !/["'>]A[\w-]{38}["'<]/.test(readFileSync(`native/${file}`, 'utf8')))
    .map(file => `native/${file} has no key of the form that Firebase takes`)

/** Earlier ones lose what an `await` inside a literal or a condition gives: customers sign in and are nobody. */
const HERMES_COMPILER_VERSION = '250829098.0.12'

/** Expo's export, Android's build and CocoaPods all take the one that React Native finds. */
const installedHermesCompiler = (): string =>
  createRequire(resolve('node_modules/react-native/package.json'))('hermes-compiler/package.json').version
