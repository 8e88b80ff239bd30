import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { ORDER_TYPES } from '../../config/brand'
import { UPDATE_DISABLE_FREE_DELIVERY_MODAL } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../core/AppContext'
import type { AppState } from '../../core/appState'
import { SCREEN_CART_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { loadLastPaymentMethod } from '../../services/payments/lastPaymentMethod'
import { setNotificationData } from '../../services/storage/storageHelpers'
import { fetchDevicePosition, requestAddressDistance } from './addressDistance'
import { applyCartReply } from './cartReply'
import { refreshCart, reloadCart, trackPending } from './cartRequest'
import { type Cart, type CartRoute, createCart, isCartUpdating, orderOf } from './cartState'
import { chooseOrderTypeAtOpen, takePresentOrderType } from './openingOrderType'

const showFreeDeliveryHints = (isShown: boolean) =>
  dispatchAction({ type: UPDATE_DISABLE_FREE_DELIVERY_MODAL, disableFreeDeliveryModal: !isShown })

/** One cart for the life of the screen. It is priced when the order type is known, and with every change of it. */
export function useCartScreen(route: CartRoute): Cart {
  const [cart] = useState(() => createCart(route, applyCartReply))
  useEffect(() => {
    cart.isOpen = true
    void trackOutletScreen(SCREEN_CART_SCRN)
    showFreeDeliveryHints(false)
    const stop = followCart(cart)
    void chooseOrderTypeAtOpen(cart)
    return () => {
      cart.isOpen = false
      stop()
      showFreeDeliveryHints(true)
    }
  }, [cart])
  useRefreshOnReturn(cart)
  return cart
}

/** While the cart was covered, or by a link, order type and dishes may have changed: it shows what would be paid. */
function useRefreshOnReturn(cart: Cart) {
  const chosen = useAppState(state => state.orderType)
  // eslint-disable-next-line react-hooks/exhaustive-deps -- also when another one is chosen while the cart is on top
  useFocusEffect(useCallback(() => void takePresentOrderType(cart), [cart, chosen]))

  const left = useRef<Pick<AppState, 'addedMenuItems' | 'cartAddedPacks'>>(undefined)
  useFocusEffect(
    useCallback(() => {
      const { addedMenuItems, cartAddedPacks } = getAppState()
      const isSame = left.current?.addedMenuItems === addedMenuItems && left.current.cartAddedPacks === cartAddedPacks
      if (left.current && !isSame && !isCartUpdating(cart.state)) refreshCart(cart)
      return () => void (left.current = getAppState())
    }, [cart]),
  )
}

/** No longer than this (ms) the cart waits to hear how the customer paid last. */
const LAST_METHOD_TIMEOUT_MS = 5000

/** The way to pay must not change under the finger, so the cart is at work until it is known. */
function readLastPaymentMethod(cart: Cart) {
  const isRead = loadLastPaymentMethod().then(lastPaymentMethod => cart.set({ lastPaymentMethod }))
  const isLate = new Promise<void>(resolve => setTimeout(resolve, LAST_METHOD_TIMEOUT_MS))
  cart.set({ isBusy: true })
  return trackPending(cart, () => Promise.race([isRead, isLate]))
}

function followCart(cart: Cart) {
  let { orderType } = cart.state
  let place = ''
  return cart.subscribe(() => {
    const order = orderOf(cart.state)
    const addressPlace = `${order.delLat} ${order.delLong}`
    if (addressPlace !== place) {
      place = addressPlace
      void requestAddressDistance(cart)
    }
    if (cart.state.orderType === orderType) return
    orderType = cart.state.orderType
    void setNotificationData('')
    cart.set({ isPromoLoading: true })
    void reloadCart(cart)
    void readLastPaymentMethod(cart)
    if (orderType === ORDER_TYPES.DELIVERY) void fetchDevicePosition(cart)
  })
}
