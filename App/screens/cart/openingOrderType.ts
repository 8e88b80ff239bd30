import { ORDER_TYPES } from '../../config/brand'
import { UPDATE_ORDER_TYPE, UPDATE_REFRESH_HOME } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { OrderTypeEntry } from '../../records/outlet'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { getOrderType, saveOrderType } from '../../services/storage/storageHelpers'
import type { Cart } from './cartState'
import { forceInCar } from './orderTypeSwitch'

type Decision = { orderType: number; isNew?: boolean; refreshesHome?: boolean }

/** With which order type the cart opens: the saved one while it is offered, else the first that is. */
export function decideOrderType(saved: Loose, list: OrderTypeEntry[] | null, fromPacks: boolean): Decision {
  const former = wholeNumber(saved) > 0 ? wholeNumber(saved) : 0
  const entries = list ?? []
  const [, pickUp, dineIn] = entries
  const is = (entry: OrderTypeEntry) => entry.orderType === former
  if (fromPacks) {
    // Packs are handed out at the outlet only. Whoever has chosen to come there already keeps that choice.
    const atOutlet = [pickUp, dineIn].filter(entry => entry && isOn(entry.status))
    if (atOutlet.length && !atOutlet.some(is)) return { orderType: atOutlet[0].orderType, isNew: true }
    return former ? { orderType: former } : { orderType: ORDER_TYPES.DELIVERY, isNew: true, refreshesHome: true }
  }
  const open = entries.filter(({ status }) => isOn(status))
  if (open.some(is)) return { orderType: former }
  return { orderType: open[0]?.orderType ?? ORDER_TYPES.DELIVERY, isNew: true, refreshesHome: true }
}

export async function chooseOrderTypeAtOpen(cart: Cart) {
  const saved = await getOrderType()
  const isFirst = cart.state.orderType === -1
  // Afterwards only a table that was just chosen counts.
  if (!isFirst && !sameId(saved, ORDER_TYPES.DINEIN)) return
  const { orderType, isNew, refreshesHome } = isFirst
    ? decideOrderType(saved, getAppState().orderTypeList, cart.route.source === 'Pack')
    : { orderType: ORDER_TYPES.DINEIN, isNew: true, refreshesHome: false }
  if (refreshesHome) dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  if (isNew) {
    dispatchAction({ type: UPDATE_ORDER_TYPE, orderType })
    void saveOrderType(orderType)
  }
  cart.set({ orderType })
  if (orderType === ORDER_TYPES.IN_CAR) forceInCar(cart)
}
