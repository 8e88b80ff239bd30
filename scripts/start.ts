// npm start: builds the app for the browser, and serves it together with the sandbox.
import { startSandbox } from '../sandbox/server'
import { choosePort } from './requirePort'
import { buildForBrowser } from './webBuild'

async function start() {
  const port = await choosePort(8080)
  const building = buildForBrowser()
  const { origin } = await startSandbox({ port })
  const { ok, output } = await building
  if (!ok) {
    console.error(output)
    process.exit(1)
  }
  console.log(`\nBrivola is running at ${origin}\n`)
}

void start()
