import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { basename, resolve } from 'node:path'
import { type Outcome, run } from './run'

const folder = '.cache/native'
// Copied, because Expo rejects linked images.
const copiedPaths = ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'App', 'native']
const linkedPaths = ['modules', 'sandbox', 'node_modules']

const read = (file: string) => readFileSync(`${folder}/${file}`, 'utf8')
const manifest = 'android/app/src/main/AndroidManifest.xml'

/** Generates the Android and iOS projects in a separate folder, and checks whether they contain what a build needs. */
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
  problems.push(...checkPermissions(), ...(await checkPatches()), ...checkFirebaseKeys(), ...checkNewYearIcon())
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

/**
 * Without these settings the app would crash at its start or when it opens a map. So Expo must refuse to generate the
 * project.
 */
async function checkRequiredSettings(): Promise<string[]> {
  const problems: string[] = []
  for (const system of ['android', 'ios'] as const) {
    const { ok, output } = await generate(customServer, '--platform', system)
    const names = Object.keys(requiredSettings[system])
    if (ok || !output.includes(`Set ${names.join(' and ')}`))
      problems.push(`The project for ${system} is generated without ${names}: ${output}`)
    if (existsSync(`${folder}/${system}`)) problems.push(`An incomplete project for ${system} is left behind`)
  }
  return problems
}

type ExpectedTexts = [file: string, text: string][]

/** Each text must occur exactly once: a second run must not add it again. */
const checkTexts = (texts: ExpectedTexts) =>
  texts.flatMap(([file, text]) => {
    const times = read(file).split(text).length - 1
    return times === 1 ? [] : `${file} must contain this once, not ${times} times: ${text}`
  })

const sandboxTexts: ExpectedTexts = [
  ['android/app/build.gradle', "applicationId 'com.app.tessara.brivola'"],
  ['android/build.gradle', 'finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }'],
  ['android/build.gradle', "'../native/emptyManifest.xml'"],
  ['android/build.gradle', "'../native/patchLibraries.mjs'"],
  ['android/app/src/main/res/values/strings.xml', 'expo_system_ui_user_interface_style" translatable="false">light'],
  [
    'android/app/src/main/res/values/styles.xml',
    'icon_preferred</item>\n    <item name="android:forceDarkAllowed">false',
  ],
  ['android/app/src/main/java/com/app/tessara/brivola/MainActivity.kt', 'setIntent(intent)'],
  [manifest, 'net.one97.paytm'],
  [manifest, 'com.google.android.geo.API_KEY'],
  [manifest, 'default_notification_channel_id" android:value="default'],
  [manifest, 'RazorpayPaymentActivity" android:theme="@style/BankPage" android:taskAffinity=""'],
  [manifest, 'NotificationReceiverActivity" android:exported="false" tools:replace="android:exported"'],
  [manifest, 'tools:replace="android:allowBackup"'],
  ['node_modules/react-native-customui/android/src/main/AndroidManifest.xml', 'custom.RazorpayPaymentActivity'],
  ['ios/Brivola/Info.plist', '<string>brivola</string>'],
  ['ios/Brivola/Info.plist', '<string>remote-notification</string>'],
  ['ios/Brivola/Info.plist', '<key>AppStoreID</key>'],
  ['ios/Brivola/Info.plist', '<string>EXExpoAppSceneDelegate</string>'],
  ['ios/Brivola/Info.plist', '<key>UIViewControllerBasedStatusBarAppearance</key>\n    <true/>'],
  ['ios/Brivola/PrivacyInfo.xcprivacy', 'NSPrivacyCollectedDataTypePhoneNumber'],
  ['ios/Brivola/Brivola.entitlements', 'aps-environment'],
  ['ios/Podfile', '../native/patchLibraries.mjs'],
  ['ios/Podfile', 'post_integrate do'],
  ['ios/Podfile', '$RNFirebaseAnalyticsWithoutAdIdSupport = true'],
  ['ios/Podfile.properties.json', 'react-native-customui'],
]

/** First with only the required settings, then again over the generated projects, as after a change of settings. */
const rounds: { settings: Record<string, string>; texts: ExpectedTexts }[] = [
  {
    settings: { ...customServer, ...requiredSettings.android, ...requiredSettings.ios },
    texts: [
      ['ios/Brivola/Brivola.entitlements', 'applinks:platform.example'],
      ['ios/Brivola/PrivacyInfo.xcprivacy', '<key>NSPrivacyTracking</key>\n    <false/>'],
    ],
  },
  { settings: { ...emptySettings, API_URL: '' }, texts: sandboxTexts },
]

/** The Android permissions that the app and its libraries use */
const usedPermissions = [
  'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.ACCESS_FINE_LOCATION',
  'android.permission.ACCESS_NETWORK_STATE',
  'android.permission.CAMERA',
  'android.permission.FOREGROUND_SERVICE', // for deferred work of libraries, like the next three
  'android.permission.RECEIVE_BOOT_COMPLETED',
  'android.permission.WAKE_LOCK',
  'android.permission.VIBRATE',
  'android.permission.GET_ACCOUNTS',
  'android.permission.INTERNET',
  'android.permission.POST_NOTIFICATIONS',
  'android.permission.READ_CONTACTS',
  'android.permission.WRITE_EXTERNAL_STORAGE', // for photos on Android 9 and older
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
    ...new Set(unused.map(name => `The Android app requests ${name}, but nothing uses it`)),
    ...defaults.map(reason => `Info.plist has only a default reason for a permission: ${reason}`),
  ]
}

function libraryManifests(): string[] {
  const scopes = readdirSync('node_modules').filter(name => name.startsWith('@'))
  return ['modules', 'node_modules', ...scopes.map(scope => `node_modules/${scope}`)]
    .flatMap(parent => readdirSync(parent).map(name => `${parent}/${name}/android/src/main/AndroidManifest.xml`))
    .filter(file => existsSync(file))
}

/**
 * Patches copies of the libraries, and checks what no compiler checks here: all headers of React Native that the
 * payment module includes exist, iOS shows its window, and the image picker can call what its patch calls.
 */
async function checkPatches(): Promise<string[]> {
  const copy = `${folder}/patched`
  for (const name of ['react-native-customui', 'expo-image-picker', 'expo-alternate-app-icons'])
    cpSync(`node_modules/${name}`, `${copy}/${name}`, { recursive: true })
  // Twice, because "pod install" also runs over patched libraries.
  for (let time = 0; time < 2; time++) {
    const { ok, output } = await run(process.execPath, ['native/patchLibraries.mjs', copy])
    if (!ok) return [output]
  }
  const paymentModule = `${copy}/react-native-customui/ios`
  const code = readdirSync(paymentModule)
    .filter(name => /\.[hm]$/.test(name))
    .map(name => readFileSync(`${paymentModule}/${name}`, 'utf8'))
    .join('\n')
  const headers = readdirSync('node_modules/react-native/React', { recursive: true, encoding: 'utf8' })
  const missingHeaders = [...code.matchAll(/^#import (["<])(?:React\/)?(RCT\w+\.h)/gm)].filter(
    ([, quote, header]) => quote !== '<' || !headers.some(file => basename(file) === header),
  )
  const hiddenWindows = [...code.matchAll(/\[UIWindow alloc\] (?!initWithWindowScene:).*/g)]
  const sceneGeometry = readFileSync('node_modules/expo-modules-core/ios/Utilities/SceneGeometry.swift', 'utf8')
  return [
    ...missingHeaders.map(([line]) => `The payment module can't find ${line}`),
    ...hiddenWindows.map(([line]) => `The payment module opens a window that iOS doesn't show: ${line}`),
    ...(sceneGeometry.includes('public static func keyWindow(') ? [] : ["The image picker can't call keyWindow()"]),
    ...(existsSync('node_modules/expo-image-picker/prebuilds') ? ['The patched image picker is never compiled'] : []),
  ]
}

/** Firebase crashes the app at its start if the key doesn't look like a real one, so the sandbox's key must too. */
const checkFirebaseKeys = () =>
  ['google-services.json', 'GoogleService-Info.plist']
    .filter(file => !/["'>]A[\w-]{38}["'<]/.test(readFileSync(`native/${file}`, 'utf8')))
    .map(file => `native/${file} has no valid Firebase key`)

/** The App Store refuses icons with an alpha channel; the original has none. */
function checkNewYearIcon(): string[] {
  const icon = 'icon-new-year.png'
  const generated = readFileSync(`${folder}/ios/Brivola/Images.xcassets/NewYear.appiconset/${icon}`)
  return generated.equals(readFileSync(`App/Assets/Launch/${icon}`)) ? [] : [`${icon} was changed for iPhones`]
}
