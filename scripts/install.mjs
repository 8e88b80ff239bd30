// Installs the packages if they are missing or the lock file has changed. It runs before them, so it uses nothing but
// Node.
import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const mark = 'node_modules/.installed'
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const installed = existsSync(mark) && readFileSync(mark, 'utf8') === wanted

if (!installed) {
  console.log('Installing packages (about a minute) …')
  // npm sets this variable to its own script. On Windows, `npm` itself is a batch file, which Node can't start.
  const { npm_execpath: script } = process.env
  const [command, ...start] = script ? [process.execPath, script] : ['npm']
  const npm = spawn(command, [...start, 'ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit' })
  // On other signals npm goes on for a minute to undo its work, and the next installation would fail.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => npm.kill('SIGKILL'))
  npm.on('exit', code => {
    if (code === 0) writeFileSync(mark, wanted)
    else process.exitCode = code ?? 130
  })
}
