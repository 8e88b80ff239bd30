// npm test: runs all checks. `npm test -- cart` only runs the tests with "cart" in their path.
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { installBrowser } from './browser'
import { generateNativeProjects } from './nativeProjects'
import { bundleForPhones, compileForPhones, hasHermesCompiler } from './phoneBuild'
import { type Outcome, run } from './run'
import { buildForBrowser } from './webBuild'

const pathFilters = process.argv.slice(2)
/**
 * Steps running side by side share both counters. A runStep call adds one, while a Jest project
 * adds its number of tests.
 */
let passed = 0
let failed = 0

async function runStep(name: string, work: Promise<Outcome>): Promise<boolean> {
  const start = Date.now()
  const { ok, output } = await work
  if (ok) passed++
  else failed++
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
  if (!ok) console.log(output)
  return ok
}

async function runTests(project: string): Promise<void> {
  const start = Date.now()
  const report = `.cache/${project}.json`
  mkdirSync('.cache', { recursive: true })
  // If Jest stops before writing its report, the last run's file would otherwise be counted again.
  rmSync(report, { force: true })
  const args = ['--selectProjects', project, '--json', `--outputFile=${report}`, '--passWithNoTests', ...pathFilters]
  const { ok, output } = await run('jest', args, { CI: '1' })
  const counts = readReport(report)
  passed += counts.passed
  // Jest can fail without any counted failure, for example when it can't start: 0 || 1 then adds
  // one. With three failed tests, it adds 3.
  failed += counts.failed || (ok ? 0 : 1)
  console.log(
    `${ok ? 'ok    ' : 'FAILED'} ${project}: ${counts.passed} passed (${Math.round((Date.now() - start) / 1000)} s)`,
  )
  if (!ok) console.log(output.replace(/^\{"num.*$/m, ''))
}

function readReport(file: string) {
  try {
    const report = JSON.parse(readFileSync(file, 'utf8'))
    // A suite that crashes while loading has no failed tests, so it is added separately.
    return { passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites }
  } catch {
    return { passed: 0, failed: 0 }
  }
}

async function testPhones() {
  // Listing the tests first avoids the slow bundling when the path filters match no phone test.
  const { output } = await run('jest', ['--selectProjects', 'phones', '--listTests', ...pathFilters])
  if (!output.includes('.test.ts')) return
  // Bundling has to finish first, because compileForPhones reads the bundles from disk.
  if (!(await runStep('Android and iOS builds', bundleForPhones()))) return
  const steps: Promise<unknown>[] = [runTests('phones')]
  if (hasHermesCompiler) steps.push(runStep('Android and iOS bytecode', compileForPhones()))
  else console.log('left out Android and iOS bytecode: there is no compiler for this processor')
  await Promise.all(steps)
}

/**
 * Path filters leave out types, lint, format and native projects. The phone steps wait until the
 * first group has ended, then run beside the journeys, which need a successful browser build.
 */
async function testEverything() {
  installBrowser()
  const browserBuild = runStep('browser build', buildForBrowser())
  const steps: Promise<unknown>[] = [browserBuild, runTests('app')]
  if (pathFilters.length === 0)
    steps.push(
      runStep('types', run('tsc', ['--noEmit'])),
      runStep('lint', run('oxlint', ['--deny-warnings'])),
      runStep('format', run('oxfmt', ['--check'])),
    )
  await Promise.all(steps)

  const phones: Promise<unknown>[] = [testPhones()]
  if (pathFilters.length === 0) phones.push(runStep('native projects', generateNativeProjects()))
  if (await browserBuild) await runTests('journeys')
  await Promise.all(phones)

  console.log(`${passed} passed, ${failed} failed`)
  // Setting exitCode instead of calling exit lets pending output be written.
  process.exitCode = failed ? 1 : 0
}

void testEverything()
