import { useCallback, useEffect, useRef, useState } from 'react'
import { ORDER_TYPES } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { LocationAccess } from '../../platform/location'
import { showFailure, showToast } from '../../platform/toasts'
import type {
  LastPaymentMethod,
  OrderCheck,
  PayBillOffer,
  PaymentOptionsResponse,
  PaymentRequest,
} from '../../records/payment'
import { decimal, isOn, isSameTotal, type Loose, type ServerReply } from '../../records/readers'
import { CREATE_TESSARA_PAY_CART, GET_PAY_INITIATE_API, TESSARA_PAY_META_DATA_API } from '../../services/api/ApiUrls'
import { fetchReply, isValidReply, toFormData } from '../../services/api/fetchReply'
import {
  explainLocationSettings,
  explainPreciseLocation,
  locateCustomer,
  type LocateProblem,
} from '../../services/outlets/locateCustomer'
import { findUnpaidBill } from '../../services/payments/followedOrders'
import { findBillLock } from '../../services/payments/orderLock'
import { useLastPaymentMethod } from '../../services/payments/useLastPaymentMethod'
import { useLock } from '../../services/payments/useLock'
import { payerOf } from '../../services/session/userRecord'
import { getUserData } from '../../services/storage/storageHelpers'
import { inRupees, isValidVal } from '../../services/texts/commonUtils'
import { useBusy } from '../../services/timing/useBusy'
import { offerFor, payableOf, sanitiseAmount, withMinimumBill, withTip } from './billMaths'
import { useBillTip } from './useBillTip'
import { metresBetween, outletDistance, type OutletDistance } from './outletDistance'
import { paidOutlet } from './paymentState'

/** Gives the screen time to slide in before the phone asks for permission. */
const START_DELAY_MS = 500
const CART_TYPE_BILL = '2'

const locationTexts: { [Problem in LocateProblem]?: string } = {
  off: 'GPS not enabled',
  UNAUTHORIZED: 'GPS not enabled',
  TIMEOUT: 'GPS not available',
}

/** Holds the state of a bill at the outlet: the distance, the typed amount, its offer and the way to the payment. */
export function useBillPayment(reservationData: PaymentRequest['reservationData']) {
  const [outlet] = useState(() => paidOutlet(reservationData))
  const [locationState, setLocationState] = useState<'searching' | 'known' | 'unavailable'>('searching')
  const [distance, setDistance] = useState<OutletDistance>()
  const [offers, setOffers] = useState<PayBillOffer[] | 'failed'>()
  const { lastMethod, isMethodKnown } = useLastPaymentMethod()
  const [typed, setTyped] = useState<string>()
  const amount = typed ?? ''
  const tip = useBillTip()
  const findLock = useCallback(() => findBillLock(outlet.id), [outlet])
  const { lock, checkLock } = useLock(findLock)
  const [isConfirming, setIsConfirming] = useState(false)
  const { isBusy, runIfIdle } = useBusy()
  const isOpen = useRef(true)
  const chosenMethod = useRef<LastPaymentMethod>(undefined)

  /** Explains the location settings only if the customer has pressed "Enable Location". */
  async function locate(isRequested: boolean) {
    const found = await locateCustomer({
      timeout: 30_000,
      isWanted: () => isOpen.current,
      onStage: () => setLocationState('searching'),
    })
    if (found === 'ended') return
    // If the phone can't be located at all, the customer can pay without a distance.
    if (found === 'failed') return setLocationState('known')
    if (typeof found === 'string') {
      setLocationState('unavailable')
      showToast(locationTexts[found])
      if (!isRequested) return
      if (found === 'coarse') await explainPreciseLocation()
      if (['blocked', 'disabled'].includes(found)) await explainLocationSettings(found as LocationAccess)
      return
    }
    if (isValidVal(outlet.latitude) && isValidVal(outlet.longitude))
      setDistance(outletDistance(metresBetween(outlet, found)))
    setLocationState('known')
  }

  async function loadOffers() {
    const found = await requestOffers(outlet.id)
    setOffers(found ? withMinimumBill(found) : 'failed')
  }

  useEffect(() => {
    const startTimer = setTimeout(() => {
      void locate(false)
      void loadOffers()
    }, START_DELAY_MS)
    return () => {
      clearTimeout(startTimer)
      isOpen.current = false
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  const offer = Array.isArray(offers) ? offerFor(offers, typed) : undefined

  /** The offer may have changed since it was loaded. */
  async function checkTotal(url: string, shown: number): Promise<OrderCheck> {
    const options = await fetchReply<PaymentOptionsResponse>(url)
    if (!isValidReply(options)) return 'unknown'
    const total = decimal(options?.totalAmount)
    // If the server refuses the order, it also refuses the payment, with its reason.
    if (!isOn(options?.status) || isSameTotal(total, shown)) return 'same'
    showToast(`Your bill is ${inRupees(total)} instead of ${inRupees(shown)}.`)
    void loadOffers()
    return 'changed'
  }

  async function openPayment() {
    // Another tab may have begun to pay the same meal.
    const isLocked = await checkLock()
    if (isLocked) return
    const payer = payerOf(await getUserData())
    const totalAmount = withTip(payableOf(amount, offer, tip.amount), tip.amount)
    let orderId = await findUnpaidBill(outlet.id, totalAmount)
    if (orderId == null) {
      const reply = await createBillOrder(outlet.id, offer?.id, withTip(amount, tip.amount))
      if (isOpen.current && !isOn(reply?.status)) return showFailure(reply?.msg)
      orderId = reply?.orderId
    }
    // The customer has gone back in the meantime.
    if (!isOpen.current) return
    const orderType = ORDER_TYPES.DINEIN
    const url = GET_PAY_INITIATE_API(payer.userId, outlet.id, payer.token, payer.contactMappingId, orderId, orderType)
    NavigationService.navigate(Screens.PaymentGatewayScreen, {
      title: 'Payment Options',
      url,
      cartObj: { ...payer, businessId: outlet.id, orderId, orderType, cart_type: CART_TYPE_BILL },
      lastPaymentMethod: chosenMethod.current,
      totalAmount,
      orderType,
      reservationData,
      checkOrder: () => checkTotal(url, totalAmount),
    })
  }

  function createBill() {
    setIsConfirming(false)
    void runIfIdle(openPayment)
  }

  return {
    outlet,
    locationState,
    distance,
    offers,
    offer,
    lastMethod,
    isMethodKnown,
    lock,
    amount,
    tip,
    isConfirming,
    isBusy,
    /** A text that can't become an amount is ignored. */
    type: (text: string) => setTyped(sanitiseAmount(text) ?? typed),
    enableLocation: () => void runIfIdle(() => locate(true)),
    retryOffers: () => void runIfIdle(loadOffers),
    /** Customers who aren't at the outlet have to confirm first. */
    pay(method?: LastPaymentMethod) {
      chosenMethod.current = method
      if (distance?.isFar) setIsConfirming(true)
      else createBill()
    },
    createBill,
    stopConfirming: () => setIsConfirming(false),
  }
}

async function requestOffers(outletId: Loose): Promise<PayBillOffer[] | undefined> {
  const { contactMappingId, token } = (await getUserData()) ?? {}
  const form = toFormData({ contactMappingId, businessId: outletId, token })
  const reply = await fetchReply<{ data?: PayBillOffer[] }>(TESSARA_PAY_META_DATA_API(), form)
  return reply && (reply.data ?? [])
}

type BillReply = ServerReply & { orderId?: Loose }

/** Sends the full amount: the server subtracts the offer. */
async function createBillOrder(outletId: Loose, offerId: Loose, amount: number): Promise<BillReply | undefined> {
  const { contactMappingId, token, phone } = (await getUserData()) ?? {}
  const form = toFormData({
    contactMappingId,
    businessId: outletId,
    token,
    itemId: offerId,
    orderAmount: amount,
    mobileNo: phone,
    orderType: ORDER_TYPES.DINEIN,
  })
  return fetchReply<BillReply>(CREATE_TESSARA_PAY_CART(), form)
}
