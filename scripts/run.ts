import { spawn } from 'node:child_process'
import { resolve } from 'node:path'

/** Stops Expo from looking for updates, reporting usage and reading `.env`. */
export const offlineToolSettings = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1' }

export type Outcome = { ok: boolean; output: string }

/** Runs a tool from `node_modules` and collects its output. */
export function run(command: string, args: string[], env: Record<string, string> = {}): Promise<Outcome> {
  return new Promise(done => {
    const child = spawn(resolve('node_modules/.bin', command), args, {
      env: { ...process.env, ...offlineToolSettings, ...env },
    })
    let output = ''
    const append = (text: Buffer) => (output += text)
    child.stdout.on('data', append)
    child.stderr.on('data', append)
    child.on('error', error => done({ ok: false, output: output + error.message }))
    child.on('close', code => done({ ok: code === 0, output }))
  })
}
