// npm run kit: the app's components, each kind on a page of its own, to look at and to press.
import { startSandbox } from '../../sandbox/server'
import { bundleForBrowser } from '../../scripts/webBundle'

async function showKit() {
  const webRoot = 'dist/kit'
  await bundleForBrowser('e2e/kit/index.tsx', webRoot)
  // Beside `npm start`, and the same each time: whoever has changed a component reloads its page.
  const { origin } = await startSandbox({ port: Number(process.env.PORT) || 8082, webRoot })
  console.log(`\nThe component kit is open: ${origin}\n`)
}

void showKit()
