import { createHash } from 'node:crypto'
import { copyFile, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { basename, extname, resolve } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import {
  type ChunkingContext,
  type CodeSplittingGroup,
  type OutputBundle,
  type Plugin,
  type RolldownOutput,
  rolldown,
} from 'rolldown'
import sharp from 'sharp'
import { libraryPatches } from './libraryPatches'

/** A step on the customer's way through the app, with the files that start it */
export type Stage = { name: string; files: string[]; ifSignedIn?: boolean }

/**
 * Bundles the app for browsers. Expo's own bundle would contain much unused code, and load everything that two screens
 * share before the first one.
 */
export async function bundleForBrowser(entryFile: string, folder: string, stages: Stage[] = []) {
  await rm(folder, { recursive: true, force: true })
  const bundle = await rolldown({
    input: entryFile,
    platform: 'browser',
    preserveEntrySignatures: false,
    // Some shared code imports what only the phones' version of a module exports, and doesn't use it in browsers.
    shimMissingExports: true,
    resolve: {
      alias: { 'react-native': 'react-native-web' },
      extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
      mainFields: ['browser', 'module', 'main'],
    },
    moduleTypes: { '.js': 'jsx' },
    transform: {
      target: 'es2020',
      define: {
        __DEV__: 'false',
        global: 'globalThis',
        'typeof window': '"object"',
        'process.env': '({})',
        'process.env.NODE_ENV': '"production"',
        'process.env.EXPO_OS': '"web"',
      },
    },
    // Drops Expo's own module loader, which isn't needed here and whose "eval" would prevent short names.
    treeshake: { moduleSideEffects: [{ test: /expo\/src\/(async-require|winter)/, sideEffects: false }] },
    onLog: (level, log, report) => ignoredLogs.has(log.code) || report(level, log),
    plugins: [requiresToImports, libraryPatches, assetFiles, parallelImports],
  })
  const { output } = await bundle.write({
    dir: folder,
    minify: true,
    hashCharacters: 'hex',
    entryFileNames: 'app/[name].[hash:8].js',
    // Chunks shared by several screens would get the names of all of them.
    chunkFileNames: ({ name }) => `app/${name.split('~')[0]}.[hash:8].js`,
    codeSplitting: { groups: chunkGroups(stages) },
  })
  await bundle.close()
  await writePage(folder, output, stages)
  await compressFiles(folder)
}

const ignoredLogs = new Set<string | undefined>(['SHIMMED_EXPORT', 'MODULE_LEVEL_DIRECTIVE'])

/** A `require` keeps all of React Native in the bundle, an `import` only what is used. */
const requiresToImports: Plugin = {
  name: 'requires to imports',
  transform: {
    filter: { id: /node_modules/, code: /^import [^]*\brequire\('react-native/m },
    handler(code) {
      const imports: string[] = []
      const body = code.replace(/\brequire\('(react-native[^']*)'\)/g, (_call, name) => {
        imports.push(`import * as required${imports.length} from '${name}'`)
        return `required${imports.length - 1}`
      })
      return { code: `${imports.join('\n')}\n${body}` }
    },
  },
}

/** Puts images and fonts into separate files, and their URLs into the code. */
const assetFiles: Plugin = {
  name: 'asset files',
  load: {
    filter: { id: /\.(png|jpe?g|gif|woff2)$/ },
    async handler(id) {
      const source = await readFile(id)
      const extension = extname(id)
      const digest = createHash('md5').update(source).digest('hex').slice(0, 8)
      const fileName = `assets/${basename(id, extension)}.${digest}${extension}`
      this.emitFile({ type: 'asset', fileName, source })
      const uri = `/${fileName}`
      const { width, height } = extension === '.woff2' ? {} : await sharp(source).metadata()
      return { code: `module.exports = ${JSON.stringify(width ? { uri, width, height } : uri)}`, moduleType: 'js' }
    },
  },
}

/** Lets `importPart` load a part of the app together with the dependencies that the page doesn't have yet. */
const parallelImports: Plugin = {
  name: 'parallel imports',
  generateBundle(_options, files) {
    const entry = Object.values(files).find(file => file.type === 'chunk' && file.isEntry)!
    const loadedAtStart = scriptsNeededBy(entry.fileName, files)
    for (const file of Object.values(files))
      if (file.type === 'chunk')
        file.code = file.code.replace(/\bimport\(`\.\/([^`]+)`\)/g, (call, name) => {
          const names = [...scriptsNeededBy(`app/${name}`, files)].filter(needed => !loadedAtStart.has(needed))
          return names.length ? `importPart(${names.map(needed => `"/${needed}"`)})` : call
        })
  },
}

/** Returns a script and everything that it imports, the script first. */
function scriptsNeededBy(fileName: string, files: OutputBundle, found = new Set<string>()): Set<string> {
  const file = files[fileName]
  if (file?.type !== 'chunk' || found.has(fileName)) return found
  found.add(fileName)
  for (const name of file.imports) scriptsNeededBy(name, files, found)
  return found
}

/** Puts each module into the chunk of the first stage that needs it. */
function chunkGroups(stages: Stage[]): CodeSplittingGroup[] {
  if (stages.length === 0) return []
  let stageOf: Map<string, string> | undefined
  return [
    ...stages.map(stage => ({
      debugName: stage.name,
      name: (id: string, graph: ChunkingContext) =>
        (stageOf ??= sortIntoStages(stages, graph)).get(id) === stage.name ? stage.name : null,
    })),
    { name: 'shared', minShareCount: 2, entriesAware: true, entriesAwareMergeThreshold: 30_000 },
  ]
}

function sortIntoStages(stages: Stage[], graph: ChunkingContext) {
  const stageOf = new Map<string, string>()
  for (const { name, files } of stages) {
    const queue = files.map(file => resolve(file))
    // Otherwise the stage would silently load its modules late and one after another.
    const missing = queue.find(id => !graph.getModuleInfo(id))
    if (missing) throw new Error(`The stage "${name}" starts with ${missing}, which the app doesn't import`)
    for (let id = queue.pop(); id !== undefined; id = queue.pop()) {
      if (stageOf.has(id)) continue
      stageOf.set(id, name)
      queue.push(...(graph.getModuleInfo(id)?.importedIds ?? []))
    }
  }
  return stageOf
}

/** Creates the page, which preloads the scripts of the first screen. */
async function writePage(folder: string, output: RolldownOutput['output'], stages: Stage[]) {
  const entry = output[0]
  const startFiles = [entry.fileName, ...entry.imports].map(name => `/${name}`)
  const homeFiles = output
    .filter(file => stages.some(({ name, ifSignedIn }) => ifSignedIn && file.name === name))
    .map(file => `/${file.fileName}`)
  const names = `const START_FILES = ${JSON.stringify(startFiles)}, HOME_FILES = ${JSON.stringify(homeFiles)}`
  const script = await readFile('scripts/pageScript.js', 'utf8')
  const head = [
    ...startFiles.map(name => `<link rel="modulepreload" href="${name}" />`),
    '<link rel="icon" href="/favicon.png" />',
    // In a function: a script of another maker, such as the payment gateway's, can't start if it uses one of these names.
    `<script>(() => {\n${names}\n${script}})()</script>`,
  ]
  const page = await readFile('public/index.html', 'utf8')
  const whole = page
    .replace('</head>', () => `${head.join('\n')}\n</head>`)
    .replace('</body>', '<script>startApp()</script>\n</body>')
  // Without indentation it is short enough to arrive at once, with the whole logo.
  await writeFile(`${folder}/index.html`, whole.replace(/^ +/gm, ''))
  await copyFile('App/Assets/Launch/favicon.png', `${folder}/favicon.png`)
}

/** Compresses scripts and fonts in advance: on a phone's connection, their size decides how fast the app starts. */
async function compressFiles(folder: string) {
  const files = (await readdir(folder, { recursive: true })).filter(name => name.endsWith('.js'))
  const compress = async (name: string) => {
    const packed = await promisify(brotliCompress)(await readFile(`${folder}/${name}`))
    await writeFile(`${folder}/${name}.br`, packed)
  }
  await Promise.all(files.map(compress))
}
