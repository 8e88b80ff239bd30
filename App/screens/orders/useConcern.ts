import { useEffect, useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { UPDATE_DISABLE_LOCATION_MODAL } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure } from '../../platform/toasts'
import type { OrderSummary } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import { isOn, sameId } from '../../records/readers'
import {
  ABOUT,
  type ConcernForm,
  type ConcernType,
  isComplete,
  loadConcernTypes,
  loadOutlets,
  loadRecentOrders,
  sendConcern,
} from './concern'

/** How long the platform's thanks can be read */
const SHOWN_FOR = 2000

export function useConcern(params: ScreenProps<'RaiseConcernScreen'>['route']['params']) {
  const { orderId, outletLocality, source } = params ?? {}
  const isKnown = source === 'past_order'
  const [types, setTypes] = useState<ConcernType[]>([])
  const [orders, setOrders] = useState<OrderSummary[]>()
  const [outlets, setOutlets] = useState<StoreData[]>()
  const [form, setForm] = useState<ConcernForm>({ outletComments: '', comments: '' })
  const [locked, setLocked] = useState({ order: false, outlet: false })
  const [isBusy, setIsBusy] = useState(true)
  const [thanks, setThanks] = useState('')
  const isOpen = useRef(true)
  const isSending = useRef(false) // a second press can come before React has redrawn
  const change = (changes: Partial<ConcernForm>) => setForm(known => ({ ...known, ...changes }))

  useEffect(() => {
    isOpen.current = true
    void loadConcernTypes().then(found => {
      setTypes(found)
      setIsBusy(false)
    })
    return () => void (isOpen.current = false)
  }, [])

  const kind = String(form.type?.id ?? '')
  useEffect(() => {
    let isCurrent = true
    setOrders(undefined)
    setOutlets(undefined)
    async function loadChoices() {
      if (kind !== ABOUT.ORDER && kind !== ABOUT.OUTLET) return
      setIsBusy(true)
      if (kind === ABOUT.ORDER) {
        const found = await loadRecentOrders()
        if (!isCurrent) return
        setOrders(found)
        const order = found?.find(({ id }) => sameId(id, orderId))
        if (order) change({ order })
        setLocked(known => ({ ...known, order: isKnown && order !== undefined }))
      } else {
        const found = await loadOutlets()
        if (!isCurrent) return
        setOutlets(found)
        const outlet = outletLocality ? found.find(({ locality }) => locality === outletLocality) : undefined
        if (outlet) change({ outlet })
        setLocked(known => ({ ...known, outlet: isKnown && outlet !== undefined }))
      }
      setIsBusy(false)
    }
    void loadChoices()
    return () => void (isCurrent = false)
  }, [kind, orderId, outletLocality, isKnown])

  async function submit() {
    if (isSending.current || !isComplete(form)) return
    isSending.current = true
    setIsBusy(true)
    const reply = await sendConcern(form)
    setIsBusy(false)
    if (!isOn(reply?.status)) {
      isSending.current = false
      return showFailure(reply?.msg)
    }
    setThanks(reply?.msg || 'Submitted Successfully')
    setTimeout(() => {
      // Whoever has left meanwhile stays where they are.
      if (!isOpen.current) return
      dispatchAction({ type: UPDATE_DISABLE_LOCATION_MODAL, disableLocationModal: true })
      setThanks('')
      NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore' })
    }, SHOWN_FOR)
  }

  return { types, orders, outlets, form, change, kind, locked, isBusy, thanks, submit: () => void submit() }
}
