import { useEffect, useRef, useState } from 'react'
import { ORDER_TYPES } from '../../../config/brand'
import { UPDATE_REFRESH_HOME } from '../../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../../core/AppContext'
import type { ScreenProps } from '../../../core/routes'
import type { CartResponse } from '../../../records/cart'
import { sameId, wholeNumber } from '../../../records/readers'
import { cartSync, syncCart } from '../../../services/cart/cartSync'
import { isFinal } from '../../../services/orders/orderSteps'
import { fetchOrder } from '../../../services/orders/orderView'

type Params = ScreenProps<'PastOrderDetailsScreen'>['route']['params']

/**
 * Loads a placed order, and again when the home screen is told to refresh, until the order is final. Unless
 * `isReadOnly` is set, the server prices the cart or an old order to repeat.
 */
export function usePastOrder({ orderId, isReadOnly, oldOrderId = '' }: Params) {
  const [rows, setRows] = useState<CartResponse['rows']>()
  const [orderType, setOrderType] = useState<number>(ORDER_TYPES.DELIVERY)
  const [isLoading, setIsLoading] = useState(true)
  const orderToRepeat = useRef(oldOrderId) // Cleared once the server has made a cart of it
  const isMounted = useRef(true)

  async function priceCart(): Promise<CartResponse | undefined> {
    const { isDone } = await syncCart(orderToRepeat.current)
    if (!isDone) return undefined
    orderToRepeat.current = ''
    return cartSync.state.reply
  }
  async function load() {
    setIsLoading(true)
    const reply = await (isReadOnly ? fetchOrder({ orderId, orderType }) : priceCart())
    if (!isMounted.current) return
    setIsLoading(false)
    if (!isUsable(reply)) return
    setRows(reply!.rows)
    if (isReadOnly) setOrderType(wholeNumber(reply!.rows!.orderDetails![0].orderType))
  }
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])
  useEffect(() => {
    void load()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- on mount, and if the reply has another order type
  }, [orderType])

  const order = rows?.orderDetails?.[0]
  const wantsRefresh = useAppState(state => state.refreshHome)
  const isOrderFinal = order !== undefined && isFinal(order)
  useEffect(() => {
    if (!wantsRefresh || isOrderFinal) return
    dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: false })
    void load()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only when the signal changes
  }, [wantsRefresh, isOrderFinal])

  return { order, lines: rows?.orderItemDetails ?? [], isLoading, load: () => void load() }
}

const isUsable = (reply?: CartResponse) =>
  reply !== undefined && !sameId(reply.status, 0) && Boolean(reply.rows?.orderDetails?.length)
