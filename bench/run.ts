// npm run bench: how quick the built app is, in headless Chromium at normal speed and with the processor slowed four
// times. Figures to read, not a test. `npm run bench -- cart` measures only the figures whose name holds "cart".
import { installBrowser } from '../scripts/browser'
import { buildForBrowser } from '../scripts/webBuild'
import { closeBenchBrowser } from './browser'
import { cartFigures } from './cart'
import { feedFigures } from './feed'
import { groundFigures } from './ground'
import { menuFigures } from './menu'
import { searchFigures } from './search'
import { startFigures } from './start'

const only = process.argv[2] ?? ''
const figures = [
  ...startFigures,
  ...groundFigures,
  ...feedFigures,
  ...menuFigures,
  ...searchFigures,
  ...cartFigures,
].filter(figure => figure.name.includes(only))

async function measureAll() {
  installBrowser()
  const { ok, output } = await buildForBrowser()
  if (!ok) throw new Error(output)
  const shown = (value: number, unit: string, aim: number) =>
    `${value < 10 ? value.toFixed(2) : Math.round(value)} ${unit}`.trim().padStart(9) + ` (aim ${aim})`.padEnd(12)
  for (const { name, unit, aim, slowedAim, measure } of figures) {
    const slowed = slowedAim === undefined ? '' : `slowed ${shown(await measure(4), unit, slowedAim)}`
    console.log(`${name.padEnd(60)}${shown(await measure(1), unit, aim)} ${slowed}`)
  }
  await closeBenchBrowser()
}

void measureAll()
