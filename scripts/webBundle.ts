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

/** What customers come to one after the other, with the files that it starts from. */
export type Stage = { name: string; files: string[]; ifSignedIn?: boolean }

/**
 * Bundles TypeScript with all it needs into a page for browsers. Phones get their bundle from Expo; for browsers it
 * would keep what nobody uses, and load whatever two screens share before the first one.
 */
export async function bundleForBrowser(entryFile: string, folder: string, stages: Stage[] = []) {
  await rm(folder, { recursive: true, force: true })
  const bundle = await rolldown({
    input: entryFile,
    platform: 'browser',
    preserveEntrySignatures: false,
    // Code that phones and browsers share also names what only phones have, and uses it there only.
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
    // Expo's own way to fetch files and to name them. Its "eval" would keep all names from being shortened.
    treeshake: { moduleSideEffects: [{ test: /expo\/src\/(async-require|winter)/, sideEffects: false }] },
    onLog: (level, log, report) => ignoredLogs.has(log.code) || report(level, log),
    plugins: [requiresToImports, libraryPatches, assetFiles, parallelImports],
  })
  const { output } = await bundle.write({
    dir: folder,
    minify: true,
    hashCharacters: 'hex',
    entryFileNames: 'app/[name].[hash:8].js',
    // What several screens share would be named after all of them.
    chunkFileNames: ({ name }) => `app/${name.split('~')[0]}.[hash:8].js`,
    codeSplitting: { groups: chunkGroups(stages) },
  })
  await bundle.close()
  await writePage(folder, output, stages)
  await compressFiles(folder)
}

const ignoredLogs = new Set<string | undefined>(['SHIMMED_EXPORT', 'MODULE_LEVEL_DIRECTIVE'])

/** Where a package requires React Native, all of it would have to be kept and started. From an import only what is used is. */
const requiresToImports: Plugin = {
  name: 'imports only',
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

/** Pictures and letters are files of their own, of which the code knows the address. */
const assetFiles: Plugin = {
  name: 'pictures',
  load: {
    filter: { id: /\.(png|jpe?g|gif|ttf)$/ },
    async handler(id) {
      const source = await readFile(id)
      const extension = extname(id)
      const digest = createHash('md5').update(source).digest('hex').slice(0, 8)
      const fileName = `assets/${basename(id, extension)}.${digest}${extension}`
      this.emitFile({ type: 'asset', fileName, source })
      const uri = `/${fileName}`
      const { width, height } = extension === '.ttf' ? {} : await sharp(source).metadata()
      return { code: `module.exports = ${JSON.stringify(width ? { uri, width, height } : uri)}`, moduleType: 'js' }
    },
  },
}

/** A part of the app is fetched together with all that it needs and the page doesn't have yet. */
const parallelImports: Plugin = {
  name: 'side by side',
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

/** A script and all that it imports, itself first */
function scriptsNeededBy(fileName: string, files: OutputBundle, found = new Set<string>()): Set<string> {
  const file = files[fileName]
  if (file?.type !== 'chunk' || found.has(fileName)) return found
  found.add(fileName)
  for (const name of file.imports) scriptsNeededBy(name, files, found)
  return found
}

/** A module goes into the file of the first stage that needs it; the stages after it find it there. */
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
    // All that this file needs would come later, one after another, and nothing else would show it.
    const missing = queue.find(id => !graph.getModuleInfo(id))
    if (missing) throw new Error(`The app has no ${missing}, with which the stage "${name}" begins`)
    for (let id = queue.pop(); id !== undefined; id = queue.pop()) {
      if (stageOf.has(id)) continue
      stageOf.set(id, name)
      queue.push(...(graph.getModuleInfo(id)?.importedIds ?? []))
    }
  }
  return stageOf
}

/** The page asks for the files of the first screen at once. */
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
    `<script>${names}\n${script}</script>`,
  ]
  const page = await readFile('public/index.html', 'utf8')
  const whole = page
    .replace('</head>', () => `${head.join('\n')}\n</head>`)
    .replace('</body>', '<script>startApp()</script>\n</body>')
  await writeFile(`${folder}/index.html`, whole)
  await copyFile('App/Assets/Launch/favicon.png', `${folder}/favicon.png`)
}

/** For every server that serves the files: over a phone's network their size decides the start. */
async function compressFiles(folder: string) {
  const files = (await readdir(folder, { recursive: true })).filter(name => /\.(js|ttf)$/.test(name))
  const compress = async (name: string) => {
    const packed = await promisify(brotliCompress)(await readFile(`${folder}/${name}`))
    await writeFile(`${folder}/${name}.br`, packed)
  }
  await Promise.all(files.map(compress))
}
