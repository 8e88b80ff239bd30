import type { PacksConfiguration } from '../../records/pack'
import { Colors } from '../../theme/Colors'

type Gradient = [string, string, ...string[]]
const ownColors: Gradient = [Colors.appColor, '#88110B']

/** From top to bottom; the platform names one colour or several, in a list or its text. */
export function packsHeaderColors(bgColour: PacksConfiguration['bgColour']): Gradient {
  const [first, second, ...others] = listOf(bgColour)
  return first ? [first, second ?? first, ...others] : ownColors
}

function listOf(colours: unknown): string[] {
  if (typeof colours !== 'string') return Array.isArray(colours) ? colours : []
  try {
    const list: unknown = JSON.parse(colours)
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}
