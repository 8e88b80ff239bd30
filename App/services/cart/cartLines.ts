import { UPDATE_ADDED_MENU_ITEMS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { type Loose, sameId } from '../../records/readers'
import { getAddedMenuItems, setAddedMenuItems } from '../storage/storageHelpers'
import { parseList } from '../storage/storedLists'

// The one place that changes the phone's cart: what the app shows and what a restart brings back stay the same.

/** Resolves when the device has them. */
export function replaceLines(lines: CartLine[]): Promise<unknown> {
  const isStored = setAddedMenuItems(lines)
  dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: lines })
  return isStored
}

/** For when the device knows better than the app: after a restart, or when another tab has changed the cart. */
export async function takeStoredLines() {
  const shown = getAppState().addedMenuItems
  const stored = await getAddedMenuItems()
  // A change made here meanwhile is on its way to the device.
  if (!stored || shown !== getAppState().addedMenuItems || stored === JSON.stringify(shown)) return
  const lines = parseList<CartLine>(stored)
  if (lines) dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: lines })
}

export const appendLines = (...lines: CartLine[]) => void replaceLines([...getAppState().addedMenuItems, ...lines])

/** Takes this very line out, wherever it stands by now. Others can look just like it. */
export function dropLine(line: CartLine) {
  const lines = getAppState().addedMenuItems
  const place = lines.indexOf(line)
  if (place >= 0) void replaceLines(lines.filter((_, index) => index !== place))
}

/** The parts of a unit with what lies on them, in one row: so the platform lists them, while the phone nests them. */
export const partsInRow = ({ subItems = [] }: CartLine): CartLine[] =>
  subItems.flatMap(part => [part, ...partsInRow(part)])

/** What was chosen for a unit, as a text: equal for units that are made alike, whoever has written them down. */
export const choicesOf = (line: CartLine): string =>
  partsInRow(line)
    .map(({ itemId }) => itemId)
    .join(' ')

/** How often an item is in the cart: there is one line for each unit. */
export const itemLineCount = (lines: CartLine[], itemId: Loose): number =>
  lines.filter(line => sameId(line.itemId, itemId)).length
