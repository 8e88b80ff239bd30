// Changes libraries that misbehave on phones or can't be built for iPhones. The packages themselves must be changed,
// because their files are compiled there. Runs after "npm ci" and before every "pod install", which Expo skips as long
// as package.json names the same packages.
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const packages = process.argv[2] ?? join(import.meta.dirname, '../node_modules')

const mainWindow = 'UIApplication.sharedApplication.delegate.window'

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
  ],
  'react-native-customui/android/src/main/java/com/razorpay/rn/custom/RazorpayCustomModule.java': [
    // If the customer presses a link or the app's icon while at the bank, Android closes the bank's page without a
    // result. The payment page would then wait forever.
    [
      '    if(requestCode == RazorpayPaymentActivity.RZP_REQUEST_CODE && resultCode',
      `    if(requestCode == RazorpayPaymentActivity.RZP_REQUEST_CODE && data == null)
      onPaymentError(0, "Android has closed the page.", new JSONObject());
    else if(requestCode == RazorpayPaymentActivity.RZP_REQUEST_CODE && resultCode`,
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
    patched = patched.replace(original, replacement)
  }
  if (patched !== source) writeFileSync(path, patched)
}
