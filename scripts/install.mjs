// Refuses an old Node, and installs the packages unless they are those of the lock file. It runs before them, so it
// uses nothing but Node.
import { spawn } from 'node:child_process'
import { readFileSync, rmSync } from 'node:fs'

/** npm writes it at the end of each installation. */
const listOfInstalled = 'node_modules/.package-lock.json'
const readJson = file => JSON.parse(readFileSync(file, 'utf8'))

/** `range` is a list such as "^22.13.0 || >=24.3.0". */
function isInRange(version, range) {
  const numbersOf = text => text.match(/\d+/g).map(Number)
  const [major, minor, patch] = numbersOf(version)
  return range.split('||').some(part => {
    const [first, second, third] = numbersOf(part)
    if (major !== first) return major > first && part.includes('>')
    return minor > second || (minor === second && patch >= third)
  })
}

function hasPackages() {
  try {
    const { packages: installed } = readJson(listOfInstalled)
    const { '': _app, ...wanted } = readJson('package-lock.json').packages
    return Object.keys({ ...wanted, ...installed }).every(path =>
      // Optional packages for other systems aren't installed.
      installed[path] ? installed[path].version === wanted[path]?.version : wanted[path].optional,
    )
  } catch {
    return false
  }
}

function installPackages() {
  console.log('Installing packages (about a minute) …')
  // npm sets this variable to its own script. On Windows, `npm` itself is a batch file, which Node can't start.
  const { npm_execpath: script } = process.env
  const [command, ...start] = script ? [process.execPath, script] : ['npm']
  const npm = spawn(command, [...start, 'ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit' })
  // On other signals npm goes on for a minute to undo its work, and the next installation would fail.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => npm.kill('SIGKILL'))
  npm.on('exit', code => {
    if (code === 0) return
    // The packages are listed before the last scripts run.
    rmSync(listOfInstalled, { force: true })
    process.exitCode = code ?? 130
  })
}

const { engines } = readJson('package.json')
if (!isInRange(process.versions.node, engines.node)) {
  console.error(`This is Node ${process.versions.node}, but Brivola needs ${engines.node}.`)
  process.exitCode = 1
} else if (!hasPackages()) installPackages()
