// npm start: the app and its platform on this machine, under one address.
import { startSandbox } from '../sandbox/server'
import { buildForBrowser } from './webBuild'

async function start() {
  const building = buildForBrowser()
  const { origin } = await startSandbox({ port: Number(process.env.PORT) || 8080 })
  const { ok, output } = await building
  if (!ok) {
    console.error(output)
    process.exit(1)
  }
  console.log(`\nBrivola is open: ${origin}\n`)
}

void start()
