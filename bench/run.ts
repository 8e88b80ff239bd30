// npm run bench: measures how fast the built app is, in headless Chromium at normal speed and with a processor slowed
// four times. The figures are for reading, not a test. `npm run bench -- cart` measures only figures with "cart" in
// their name.
import { fork } from 'node:child_process'
import { availableParallelism } from 'node:os'
import { installBrowser } from '../scripts/browser'
import { buildForBrowser } from '../scripts/webBuild'
import { closeBenchBrowser } from './browser'
import { feedFigures } from './feed'
import { basicFigures } from './basics'
import { longMenuFigures } from './longMenu'
import { orderFigures } from './order'
import { startFigures } from './start'

const [only = '', ownGroup, ownSlowdown] = process.argv.slice(2)
const groups = [startFigures, basicFigures, feedFigures, orderFigures, longMenuFigures].map(figures =>
  figures.filter(({ name }) => name.includes(only)),
)
const figures = groups.flat()

type Measured = { name: string; slowdown: number; value: number }

/** Measures one group at one speed, in a process with its own sandbox and browser. */
async function measureGroup(group: number, slowdown: number) {
  for (const { name, slowedAim, measure } of groups[group]!)
    if (slowdown === 1 || slowedAim !== undefined)
      process.send!({ name, slowdown, value: await measure(slowdown) } satisfies Measured)
  await closeBenchBrowser()
  process.disconnect()
}

async function measureAll() {
  installBrowser()
  const { ok, output } = await buildForBrowser()
  if (!ok) throw new Error(output)
  const values = new Map<string, number>()
  let printed = 0
  const printMeasured = ({ name, slowdown, value }: Measured) => {
    values.set(`${name} ${slowdown}`, value)
    for (let line = lineOf(printed, values); line; line = lineOf(++printed, values)) console.log(line)
  }
  // The longest jobs come first. With three at a time, the slowed ones take 20 % longer.
  const jobs = [4, 1].flatMap(slowdown => [4, 0, 2, 3, 1].map(group => [group, slowdown] as const))
  const work = async () => {
    for (let job = jobs.shift(); job; job = jobs.shift())
      if (groups[job[0]]!.length) await inOwnProcess([only, ...job.map(String)], printMeasured)
  }
  const lanes = Math.max(1, Math.min(2, availableParallelism() >> 1))
  await Promise.all(Array.from({ length: lanes }, work))
}

const inOwnProcess = (args: string[], onMeasured: (measured: Measured) => void) =>
  new Promise<void>((resolve, reject) => {
    const child = fork(__filename, args)
    child.on('message', message => onMeasured(message as Measured))
    child.on('exit', code => (code ? reject(new Error(`The measurement ${args.join(' ')} has failed.`)) : resolve()))
  })

const shown = (value: number, unit: string, aim: number) =>
  `${value < 10 ? value.toFixed(2) : Math.round(value)} ${unit}`.trim().padStart(9) + ` (aim ${aim})`.padEnd(12)

/** Returns undefined until the figure has been measured, at both speeds if it has both. */
function lineOf(index: number, values: Map<string, number>): string | undefined {
  const figure = figures[index]
  if (!figure) return undefined
  const { name, unit, aim, slowedAim } = figure
  const value = values.get(`${name} 1`)
  const slowed = values.get(`${name} 4`)
  if (value === undefined || (slowed === undefined && slowedAim !== undefined)) return undefined
  const slowedText = slowedAim === undefined ? '' : `slowed ${shown(slowed!, unit, slowedAim)}`
  return `${name.padEnd(60)}${shown(value, unit, aim)} ${slowedText}`
}

void (ownGroup ? measureGroup(Number(ownGroup), Number(ownSlowdown)) : measureAll())
