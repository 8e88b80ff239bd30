/*
 * Finds out which native modules and views a phone build contains, so that the fakes can treat the
 * rest as absent. Autolinking lists the packages, and regular expressions then pick the registered
 * names out of their sources. React Native and Expo names go into separate sets. The React Native
 * ones are stored without their prefix, so a lookup has to go through `withoutPrefix` as well. A
 * registration that no pattern matches makes its module or view look absent.
 */
import { execFile } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { promisify } from 'node:util'
import type { PhoneSystem } from '../../scripts/phoneBuild'

/** The names of the native modules and views that a phone build contains */
export type LinkedModules = { reactNative: Set<string>; expo: Set<string> }

const REACT_NATIVE = 'node_modules/react-native'

/** Asks Expo's autolinking for the packages, and reads in their native sources which names they register. */
export async function linkedModules(system: PhoneSystem): Promise<LinkedModules> {
  // The commands differ in what they call an iPhone: `react-native-config` takes `ios`, but
  // `resolve` takes `apple`.
  const [{ dependencies }, { modules }] = await Promise.all([
    runAutolinking<{ dependencies: Record<string, { root: string }> }>('react-native-config', system),
    runAutolinking<{ modules: ExpoPackage[] }>('resolve', system === 'ios' ? 'apple' : system),
  ])
  const packages = [REACT_NATIVE, ...Object.values(dependencies).map(({ root }) => root)]
  const names = packages.flatMap(system === 'ios' ? registeredOniPhones : registeredOnAndroid)
  return {
    reactNative: new Set([...names, ...registeredEverywhere()].map(withoutPrefix)),
    expo: new Set(modules.flatMap(expoNames)),
  }
}

/** React Native adds these prefixes on the native side only. */
export const withoutPrefix = (name: string) => name.replace(/^(RCT|RK)/, '')

async function runAutolinking<Answer>(command: string, platform: string): Promise<Answer> {
  const linker = 'node_modules/.bin/expo-modules-autolinking'
  const { stdout } = await promisify(execFile)(linker, [command, '--platform', platform, '--json'])
  return JSON.parse(stdout)
}

const registeredOnAndroid = (folder: string): string[] => {
  // `NativeFooSpec` in a source leads to the key `NativeFoo`, and so to the names that
  // `NativeFoo.ts` passes to `get` or `getEnforcing`. A spec without such a file adds nothing.
  const namesBySpec = moduleNamesByFile(folder)
  return sources(folder, /\.(java|kt)$/).flatMap(source => [
    ...findAll(source, /(?:NAME|REACT_CLASS)\b[^="\n]*=\s*"(\w+)"/g),
    ...findAll(source, /getName\(\)[^"]{0,80}"(\w+)"/g),
    ...findAll(source, /\b(Native\w+)Spec\b/g).flatMap(name => namesBySpec.get(name) ?? []),
  ])
}

/** On iPhones, modules are also found by their class name, and views by their manager's. */
const registeredOniPhones = (folder: string): string[] => {
  const { codegenConfig } = JSON.parse(readFileSync(`${folder}/package.json`, 'utf8'))
  const { componentProvider, components, modulesProvider } = codegenConfig?.ios ?? {}
  const classes = sources(folder, /\.mm?$/).flatMap(source => [
    ...findAll(source, /@implementation (\w+)/g),
    ...findAll(source, /RCT_(?:EXPORT|EXTERN)_MODULE\((\w+)/g),
  ])
  // Both forms are kept, because a class ending in Manager can be a module itself. `RCTFooManager`
  // also yields `RCTFoo`, and `linkedModules` shortens the two to `FooManager` and `Foo`.
  return [
    ...classes,
    ...classes.map(name => name.replace(/Manager$/, '')),
    ...Object.keys({ ...componentProvider, ...components, ...modulesProvider }),
  ]
}

/** Modules and views that React Native implements in C++ for both systems */
function registeredEverywhere(): string[] {
  const common = `${REACT_NATIVE}/ReactCommon/react`
  const namesBySpec = moduleNamesByFile(REACT_NATIVE)
  const modules = readFileSync(`${common}/nativemodule/defaults/DefaultTurboModules.cpp`, 'utf8')
  return [
    ...findAll(modules, /(\w+)::kModuleName/g).flatMap(name => namesBySpec.get(name) ?? []),
    ...sources(`${common}/renderer`, /\.cpp$/).flatMap(source => findAll(source, /ComponentName\[\] = "(\w+)"/g)),
    // The JavaScript names of some of these views differ.
    ...findAll(
      readFileSync(`${common}/renderer/componentregistry/componentNameByReactViewName.cpp`, 'utf8'),
      /viewName == "(\w+)"/g,
    ),
  ]
}

/** Some native modules take their name from the JavaScript file that describes them. */
const moduleNamesByFile = (folder: string) =>
  new Map(
    files(folder, /\/Native\w+\.[jt]s$/).map(file => [
      basename(file).replace(/\.[jt]s$/, ''),
      findAll(readFileSync(file, 'utf8'), /\.get(?:Enforcing)?(?:<\w+>)?\(\s*'(\w+)'/g),
    ]),
  )

type ExpoPackage = {
  /** On Android */
  projects?: { sourceDir: string; modules: { classifier: string }[] }[]
  /** On iPhones */
  pods?: { podspecDir: string }[]
  modules?: { class: string }[]
}

function expoNames({ projects = [], pods = [], modules = [] }: ExpoPackage): string[] {
  // Android's classifier is a full class name, so `expo.modules.foo.FooModule` becomes
  // `FooModule`. Pods list no classes of their own and share those of the package.
  const native = [
    ...projects.map(({ sourceDir, modules }) => ({
      folder: sourceDir,
      classes: modules.map(({ classifier }) => classifier.split('.').pop()),
    })),
    ...pods.map(({ podspecDir }) => ({ folder: podspecDir, classes: modules.map(module => module.class) })),
  ]
  // A class is only found in a file of the same name, such as `FooModule.kt`.
  return native.flatMap(({ folder, classes }) =>
    files(folder, /\.(kt|swift)$/)
      .filter(file => classes.includes(basename(file).replace(/\.\w+$/, '')))
      .flatMap(file => findAll(readFileSync(file, 'utf8'), /(?:\bName\(|moduleName = )"(\w+)"/g)),
  )
}

/**
 * The pattern needs the `g` flag, or `matchAll` throws, and its first group has to be the name.
 */
const findAll = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(match => match[1])

const sources = (folder: string, ending: RegExp) => files(folder, ending).map(file => readFileSync(file, 'utf8'))

/**
 * The added slash lets a pattern that starts with `/Native` match a file directly in the folder.
 * Only the path below `folder` is checked for excluded directories, so packages that lie in
 * `node_modules` themselves are still read.
 */
const files = (folder: string, ending: RegExp) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(file => ending.test(`/${file}`) && !/(^|\/)(node_modules|tests?|__tests__)\//.test(file))
    .map(file => `${folder}/${file}`)
