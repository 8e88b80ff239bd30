// npm test: everything that must hold before a change lands. `npm test -- cart` runs only the tests whose path holds "cart".
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { installBrowser } from './browser'
import { generateNativeProjects } from './nativeProjects'
import { bundleForPhones, compileForPhones } from './phoneBuild'
import { type Outcome, run } from './run'
import { buildForBrowser } from './webBuild'

const only = process.argv.slice(2)
let passed = 0
let failed = 0

async function step(name: string, work: Promise<Outcome>): Promise<boolean> {
  const start = Date.now()
  const { ok, output } = await work
  if (ok) passed++
  else failed++
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
  if (!ok) console.log(output)
  return ok
}

async function tests(project: string): Promise<void> {
  const start = Date.now()
  const report = `.cache/${project}.json`
  mkdirSync('.cache', { recursive: true })
  rmSync(report, { force: true })
  const args = ['--selectProjects', project, '--json', `--outputFile=${report}`, '--passWithNoTests', ...only]
  const { ok, output } = await run('jest', args, { CI: '1' })
  const counts = readReport(report)
  passed += counts.passed
  failed += counts.failed || (ok ? 0 : 1)
  console.log(
    `${ok ? 'ok    ' : 'FAILED'} ${project}: ${counts.passed} passed (${Math.round((Date.now() - start) / 1000)} s)`,
  )
  if (!ok) console.log(output.replace(/^\{"num.*$/m, ''))
}

function readReport(file: string) {
  try {
    const report = JSON.parse(readFileSync(file, 'utf8'))
    return { passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites }
  } catch {
    return { passed: 0, failed: 0 }
  }
}

async function testPhones() {
  const { output } = await run('jest', ['--selectProjects', 'phones', '--listTests', ...only])
  if (!output.includes('.test.ts')) return
  if (await step('Android and iOS builds', bundleForPhones()))
    await Promise.all([tests('phones'), step('Android and iOS bytecode', compileForPhones())])
}

async function testEverything() {
  installBrowser()
  const browserBuild = step('browser build', buildForBrowser())
  if (only.length === 0)
    await Promise.all([
      step('types', run('tsc', ['--noEmit'])),
      step('lint', run('oxlint', ['--deny-warnings'])),
      step('format', run('oxfmt', ['--check'])),
    ])
  await Promise.all([tests('app'), browserBuild])
  const phones: Promise<unknown>[] = [testPhones()]
  if (only.length === 0) phones.push(step('native projects', generateNativeProjects()))
  if (await browserBuild) await tests('journeys')
  await Promise.all(phones)

  console.log(`${passed} passed, ${failed} failed`)
  process.exitCode = failed ? 1 : 0
}

void testEverything()
