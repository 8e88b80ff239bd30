// Changes libraries that misbehave on phones or can't be built for iPhones. The packages themselves must be changed,
// because their files are compiled there. npm runs this script whenever packages change, as the script "dependencies" in
// package.json: "postinstall" doesn't run after "npm install <package>". Each Android build and each "pod install" runs
// it too, and so does "npm run ios", because Expo skips "pod install" as long as package.json names the same packages.
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const packages = process.argv[2] ?? join(import.meta.dirname, '../node_modules')

const mainWindow = 'UIApplication.sharedApplication.delegate.window'
const bankPage = 'react-native-customui/android/src/main/java/com/razorpay/rn/custom'
const appIcons = 'expo-alternate-app-icons/android/src/main/java/expo/modules/alternateappicons'

/** Each original text with its replacement */
const patches = {
  // The payment module imports React's headers as if they were its own.
  'react-native-customui/ios/RazorpayCustomui.h': [['"RCTBridgeModule.h"', '<React/RCTBridgeModule.h>']],
  'react-native-customui/ios/RazorpayEventEmitterCustom.h': [['"RCTEventEmitter.h"', '<React/RCTEventEmitter.h>']],
  'react-native-customui/ios/RazorpayEventEmitterCustom.m': [
    ['"RCTBridge.h"', '<React/RCTBridge.h>'],
    ['"RCTEventDispatcher.h"', '<React/RCTEventDispatcher.h>'],
  ],
  'react-native-customui/ios/RazorpayCustomui.m': [
    // iOS doesn't show windows without a scene. React's `RCTKeyWindow()` isn't used: it returns nothing if the customer
    // has just switched to another app.
    ['initWithFrame:[[UIScreen mainScreen] bounds]]', `initWithWindowScene:${mainWindow}.windowScene]`],
    // React looks for the key window to show dialogs and the share sheet.
    ['window.hidden = YES;', `window.hidden = YES;\n    [${mainWindow} makeKeyWindow];`],
    // The module can open the bank's page, but not close it.
    [
      'RCT_EXPORT_METHOD(open :',
      `RCT_REMAP_METHOD(close, closePage) {
    dispatch_async(dispatch_get_main_queue(), ^{
        [razorpay userCancelledPayment];
        [razorpay close];
        [self close];
    });
}

RCT_EXPORT_METHOD(open :`,
    ],
  ],
  'react-native-customui/android/src/main/AndroidManifest.xml': [
    // Android would restart the bank's page when the wallpaper changes.
    ['layoutDirection|density"', 'layoutDirection|density|assetsPaths"'],
  ],
  // BankPageActivity.java explains these changes.
  [`${bankPage}/RazorpayCustomModule.java`]: [
    [
      'currentActivity.startActivityForResult(intent, RazorpayPaymentActivity.RZP_REQUEST_CODE);',
      'BankPageActivity.open(this, currentActivity, intent);',
    ],
    [
      'public void open(ReadableMap',
      'public void close() { BankPageActivity.close(); }\n\n  @ReactMethod\n  public void open(ReadableMap',
    ],
  ],
  [`${bankPage}/RazorpayPaymentActivity.java`]: [
    ['extends Activity', 'extends BankPageActivity'],
    ['private Razorpay razorpay;', 'protected Razorpay razorpay;'],
    ['super.onCreate(savedInstanceState);', 'super.onCreate(savedInstanceState);\n        if (isFinishing()) return;'],
    ['this.setResult(RZP_RESULT_CODE, returnIntent);', 'report(returnIntent);'],
  ],
  [`${appIcons}/ExpoAlternateAppIconsModule.kt`]: [
    // Android closes the app when its icon changes. JavaScript can't tell whether the app is really in the background:
    // dialogs of the system pause it, too, but leave it visible.
    [
      '    val currentActivityComponent = appContext.activityProvider!!',
      `    kotlinx.coroutines.delay(3000)
    if (appContext.activityProvider?.currentActivity?.window?.decorView?.isShown != false) return@withContext null

    val currentActivityComponent = appContext.activityProvider!!`,
    ],
  ],
  'expo-image-picker/ios/ImagePickerModule.swift': [
    // Expo may find no window, or that of the dialog that has just closed. The photos would then never appear. This
    // package is always compiled; a patch of Expo's core would need a setting that makes builds slower.
    [
      'self.appContext?.utilities?.currentViewController()',
      'MainActor.assumeIsolated({ SceneGeometry.keyWindow()?.rootViewController })',
    ],
  ],
  'expo-image-picker/ios/MediaHandler.swift': [
    // On iOS 27.1 `canLoadObject` crashes the app for live photos, which it doesn't ask for.
    [
      'itemProvider.canLoadObject(ofClass: PHLivePhoto.self) && options.mediaTypes.contains(.livePhotos)',
      'options.mediaTypes.contains(.livePhotos) && itemProvider.canLoadObject(ofClass: PHLivePhoto.self)',
    ],
  ],
}

if (existsSync(join(packages, bankPage)))
  copyFileSync(join(import.meta.dirname, 'BankPageActivity.java'), join(packages, bankPage, 'BankPageActivity.java'))

for (const [file, changes] of Object.entries(patches)) {
  if (!existsSync(join(packages, file.split('/')[0]))) continue
  const path = join(packages, file)
  const source = existsSync(path) ? readFileSync(path, 'utf8') : ''
  let patched = source
  for (const [original, replacement] of changes) {
    if (patched.includes(replacement)) continue
    if (!patched.includes(original)) {
      console.error(`${file} has changed: update or remove its patch in native/patchLibraries.mjs.`)
      process.exit(1)
    }
    patched = patched.replaceAll(original, replacement)
  }
  if (patched !== source) writeFileSync(path, patched)
}
