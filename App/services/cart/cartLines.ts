import { UPDATE_ADDED_MENU_ITEMS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { type Loose, sameId } from '../../records/readers'
import { getAddedMenuItems, setAddedMenuItems } from '../storage/storageHelpers'
import { parseList } from '../storage/storedLists'

// All changes of the device's lines go through this file, so that app state and storage stay equal.

/** Resolves when the lines are saved. */
export function replaceLines(lines: CartLine[]): Promise<unknown> {
  const isStored = setAddedMenuItems(lines)
  dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: lines })
  return isStored
}

/** Loads the saved lines after a restart, or after another tab has changed them. */
export async function takeStoredLines() {
  const shown = getAppState().addedMenuItems
  const stored = await getAddedMenuItems()
  // If the lines have changed here meanwhile, they are being saved.
  if (!stored || shown !== getAppState().addedMenuItems || stored === JSON.stringify(shown)) return
  const lines = parseList<CartLine>(stored)
  if (lines) dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: lines })
}

/** Adds lines on the device only: `syncCart` sends them when the cart opens. */
export const appendLines = (...lines: CartLine[]) => void replaceLines([...getAppState().addedMenuItems, ...lines])

/** Removes exactly this line: others can have the same content. */
export function dropLine(line: CartLine) {
  const lines = getAppState().addedMenuItems
  const position = lines.indexOf(line)
  if (position >= 0) void replaceLines(lines.filter((_, index) => index !== position))
}

/**
 * Returns the options of a unit and their own options as one list. The server sends them like this; the device nests
 * them.
 */
export const partsInRow = ({ subItems = [] }: CartLine): CartLine[] =>
  subItems.flatMap(part => [part, ...partsInRow(part)])

/** Returns the chosen options as a text, which is equal for units with the same choices. */
export const choicesOf = (line: CartLine): string =>
  partsInRow(line)
    .map(({ itemId }) => itemId)
    .join(' ')

export const isSameChoice = (one: CartLine, other: CartLine): boolean =>
  sameId(one.itemId, other.itemId) && choicesOf(one) === choicesOf(other)

/** Returns how many units of an item are in the cart: there is one line for each. */
export const itemLineCount = (lines: CartLine[], itemId: Loose): number =>
  lines.filter(line => sameId(line.itemId, itemId)).length
