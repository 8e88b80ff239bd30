// Every "pod install" runs this script. On iPhones the payment module needs two changes: it imports React's headers as
// if they were its own, and opens the bank's page in a window without a scene, which iOS doesn't show. The package itself
// must be changed, because its files are compiled there.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const installed = dirname(createRequire(import.meta.url).resolve('react-native-customui/package.json'))
const folder = process.argv[2] ?? join(installed, 'ios')

const windowWithoutScene = '[UIWindow alloc] initWithFrame:[[UIScreen mainScreen] bounds]'
// React's `RCTKeyWindow()` isn't used: it returns nothing if the customer has just switched to another app.
const windowWithScene =
  '[UIWindow alloc] initWithWindowScene:UIApplication.sharedApplication.delegate.window.windowScene'

let result = ''
for (const name of readdirSync(folder).filter(name => /\.[hm]$/.test(name))) {
  const source = readFileSync(join(folder, name), 'utf8')
  const patched = source
    .replace(/^#import "(RCT\w+\.h)"/gm, '#import <React/$1>')
    .replace(windowWithoutScene, windowWithScene)
  if (patched !== source) writeFileSync(join(folder, name), patched)
  result += patched
}
// After the first "pod install" the module is already patched, so this checks the result.
if (!result.includes('#import <React/') || !result.includes(windowWithScene))
  throw new Error('The code of react-native-customui has changed: update or remove native/patchPaymentModule.mjs.')
