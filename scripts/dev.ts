// npm run dev: like npm start, but reloads on every change.
import { spawn } from 'node:child_process'
import { offlineToolSettings } from './run'

// `public/settings.js` expects the sandbox at this port.
const env = { ...process.env, ...offlineToolSettings, PORT: '8080' }
const children = [
  spawn('node_modules/.bin/tsx', ['watch', 'sandbox/server.ts'], { stdio: 'inherit', env }),
  spawn('node_modules/.bin/expo', ['start', '--web'], { stdio: 'inherit', env }),
]
const stop = () => children.forEach(child => child.kill())
process.on('SIGINT', stop)
process.on('SIGTERM', stop)
for (const child of children) child.on('exit', stop)
