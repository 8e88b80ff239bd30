import type { PacksConfiguration } from '../../records/pack'
import { Colors } from '../../theme/Colors'

type Gradient = [string, string, ...string[]]
const ownColors: Gradient = [Colors.appColor, '#88110B']

/** The gradient from top to bottom. The server sends one colour or several, as a list or as its text. */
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
