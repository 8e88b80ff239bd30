// npm run dev: like npm start, but reloads on every change.
import { spawn, type StdioOptions } from 'node:child_process'
import { requirePort } from './requirePort'
import { offlineToolSettings } from './run'

// `public/settings.js` expects the sandbox at this port.
const SANDBOX_PORT = 8080

async function develop() {
  await requirePort(SANDBOX_PORT, 'The sandbox needs it, so end the other program first.')
  const env = { ...process.env, ...offlineToolSettings, PORT: String(SANDBOX_PORT) }
  // Runs the tools' own scripts, because those in `.bin` don't start on Windows.
  const startTool = (stdio: StdioOptions, script: string, ...args: string[]) =>
    spawn(process.execPath, [`node_modules/${script}`, ...args], { stdio, env })
  const children = [
    // If it read the keyboard too, Expo would miss some keys, such as Ctrl+C.
    startTool(['ignore', 'inherit', 'inherit'], 'tsx/dist/cli.mjs', 'watch', 'sandbox/server.ts'),
    startTool('inherit', 'expo/bin/cli', 'start'),
  ]
  const stop = () => children.forEach(child => child.kill())
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop)
  for (const child of children) child.on('exit', stop)
}

void develop()
