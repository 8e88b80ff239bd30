// npm run dev: like npm start, but reloads on every change.
import { spawn } from 'node:child_process'
import { requirePort } from './requirePort'
import { offlineToolSettings } from './run'

// `public/settings.js` expects the sandbox at this port.
const SANDBOX_PORT = 8080
const APP_PORT = 8081

async function develop() {
  for (const port of [SANDBOX_PORT, APP_PORT]) await requirePort(port, 'End the other program first.')
  const env = { ...process.env, ...offlineToolSettings, PORT: String(SANDBOX_PORT) }
  // Runs the tools' own scripts, because those in `.bin` don't start on Windows.
  const children = [
    ['tsx/dist/cli.mjs', 'watch', 'sandbox/server.ts'],
    ['expo/bin/cli', 'start', '--port', String(APP_PORT)],
  ].map(([script, ...args]) =>
    // In a terminal, Expo would offer Expo Go, which can't run this app.
    spawn(process.execPath, [`node_modules/${script}`, ...args], { stdio: ['ignore', 'pipe', 'inherit'], env }),
  )
  for (const child of children) child.stdout.pipe(process.stdout)
  const stop = () => children.forEach(child => child.kill())
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop)
  for (const child of children) child.on('exit', stop)
}

void develop()
