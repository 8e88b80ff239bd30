// npm run kit: shows the app's components on a few pages, to look at and to try.
import { startSandbox } from '../../sandbox/server'
import { choosePort } from '../../scripts/requirePort'
import { bundleForBrowser } from '../../scripts/webBundle'

async function showKit() {
  // Not the port of `npm start`, so that both can run, and always the same one, so that an open page can be reloaded.
  const port = await choosePort(8082)
  const webRoot = 'dist/kit'
  await bundleForBrowser('e2e/kit/index.tsx', webRoot)
  const { origin } = await startSandbox({ port, webRoot })
  console.log(`\nThe component kit is running at ${origin}\n`)
}

void showKit()
