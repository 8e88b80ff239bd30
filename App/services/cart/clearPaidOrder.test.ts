/*
 * Checks what is left in the app state and in storage once order 7 has been paid. Each case fills
 * the state, makes the call, then compares both places with the same expected lists.
 */
import { getAppState, resetAppState } from '../../core/AppContext'
import { getAddedMenuItems, getCartAddedPacks } from '../storage/storageHelpers'
import { clearPaidOrder } from './clearPaidOrder'

/**
 * A number here but the text '7' in the call, so both forms must count as the same id.
 */
const paid = { itemId: 'pizza', isItemAddedToCart: true, orderId: 7 }
const next = { itemId: 'cake', isItemAddedToCart: true, orderId: '8' }
const unsent = { itemId: 'cola' }
const pack = (orderId: string) => ({ id: 'coffee', orderId })

test.each([
  ['the next order is kept', [paid, next, unsent], [next, unsent], [pack('8')], 'ring twice'],
  ['new items don’t get its instructions', [paid, unsent], [unsent], [], ''],
  ['without a next order nothing is left', [paid], [], [], ''],
])('clearPaidOrder removes the paid lines and packs: %s', async (_, lines, linesLeft, packsLeft, instructions) => {
  resetAppState({
    addedMenuItems: lines,
    cartAddedPacks: [pack('7'), ...packsLeft],
    specialInstructions: 'ring twice',
  })
  clearPaidOrder('7')
  expect(getAppState()).toMatchObject({
    addedMenuItems: linesLeft,
    cartAddedPacks: packsLeft,
    specialInstructions: instructions,
  })
  // An emptied list has to be stored as []: a missing entry would parse to null and fail.
  expect(JSON.parse((await getAddedMenuItems())!)).toEqual(linesLeft)
  expect(JSON.parse((await getCartAddedPacks())!)).toEqual(packsLeft)
})
