import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { run } from './run'

/** Bundles a page that stands beside the app. Served as the sandbox's `webRoot`, it opens in place of the app. */
export async function bundlePage(entryFile: string, folder: string) {
  mkdirSync(folder, { recursive: true })
  const target = [`--entry-file=${entryFile}`, `--bundle-output=${folder}/page.js`, `--assets-dest=${folder}`]
  const { ok, output } = await run('expo', ['export:embed', '--platform=web', '--dev=false', ...target])
  if (!ok) throw new Error(output)
  // The brand would stay in front: only the app's own start takes it away.
  const page = readFileSync('public/index.html', 'utf8').replace(/<div id="brand">.*?<\/div>/s, '')
  writeFileSync(`${folder}/index.html`, page.replace('</body>', '  <script src="/page.js"></script>\n  </body>'))
}
