// Bundles the kit's pages, for looking at single components: npx tsx e2e/kit/build.ts [folder]
// Serve the folder as the sandbox's `webRoot` and open /?show=states.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { run } from '../../scripts/run'

async function build(folder: string) {
  mkdirSync(folder, { recursive: true })
  const target = ['--bundle-output', `${folder}/kit.js`, '--assets-dest', folder]
  const { ok, output } = await run('expo', [
    'export:embed',
    '--platform=web',
    '--dev=false',
    '--entry-file=e2e/kit/index.tsx',
    ...target,
  ])
  if (!ok) {
    console.error(output)
    process.exit(1)
  }
  const page = readFileSync('public/index.html', 'utf8')
  writeFileSync(`${folder}/index.html`, page.replace('</body>', '  <script src="/kit.js"></script>\n  </body>'))
}

void build(process.argv[2] ?? 'dist/kit')
