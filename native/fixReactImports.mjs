// Every "pod install" runs this script. The payment module imports React's headers as if they were its own, so iPhone
// builds don't find them. The package itself must be changed, because its files are compiled there.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const installed = dirname(createRequire(import.meta.url).resolve('react-native-customui/package.json'))
const folder = process.argv[2] ?? join(installed, 'ios')
let named = 0
for (const name of readdirSync(folder).filter(name => /\.[hm]$/.test(name))) {
  const source = readFileSync(join(folder, name), 'utf8')
  const mended = source.replace(/^#import "(RCT\w+\.h)"/gm, '#import <React/$1>')
  named += mended.match(/^#import <React\//gm)?.length ?? 0
  if (mended !== source) writeFileSync(join(folder, name), mended)
}
if (named === 0) throw new Error(`${folder} is written in another way now: look whether it still needs a change.`)
