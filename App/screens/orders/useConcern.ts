/*
 * Holds the state of the form for raising a concern. Choosing a type loads the list it needs,
 * orders or outlets, and preselects the entry named in the route parameters; submitting sends the
 * form, shows a message and then leads to the home screen. Lists load without blocking a new
 * choice, so each load carries a check that tells whether it is still the newest, and outdated
 * replies are ignored.
 */
import { useEffect, useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure } from '../../platform/toasts'
import type { OrderSummary } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import { isOn, sameId } from '../../records/readers'
import { newestOnly } from '../../services/api/replyGuards'
import { loadAllOutlets } from '../../services/outlets/allOutlets'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import {
  ABOUT,
  type ConcernForm,
  type ConcernType,
  isComplete,
  loadConcernTypes,
  loadRecentOrders,
  sendConcern,
} from './concern'

const SUCCESS_MESSAGE_MS = 2000

export function useConcern({ route, navigation }: ScreenProps<'RaiseConcernScreen'>) {
  const { orderId, outletLocality, source } = route.params ?? {}
  const isFromPastOrder = source === 'past_order'
  const [types, setTypes] = useState<ConcernType[]>([])
  const [orders, setOrders] = useState<OrderSummary[]>()
  const [outlets, setOutlets] = useState<StoreData[]>()
  const [form, setForm] = useState<ConcernForm>({ outletComments: '', comments: '' })
  const [locked, setLocked] = useState({ order: false, outlet: false })
  const [isBusy, setIsBusy] = useState(true)
  const [successMessage, setSuccessMessage] = useState('')
  const isSending = useRef(false) // A ref, because a second press can come before the next render
  // React calls newestOnly once, on the first render, and keeps the function it returns. Each call
  // of startLoad then outdates the loads before it.
  const [startLoad] = useState(newestOnly)
  // Merges into the latest state instead of the rendered one, because replies call this long after
  // the render they started from.
  const change = (changes: Partial<ConcernForm>) => setForm(previous => ({ ...previous, ...changes }))

  async function loadTypes() {
    setIsBusy(true)
    const loaded = await loadConcernTypes()
    setIsBusy(false)
    if (loaded) setTypes(loaded)
    return loaded
  }
  useEffect(() => {
    void loadTypes()
    // Starting a load that nobody uses outdates those under way, so a late list can't change the
    // state or show a failure after the screen has closed.
    return () => void startLoad()
  }, [startLoad])

  /** Choosing a type again reloads its list, in case the first reply was lost. */
  function chooseType(type: ConcernType) {
    const isNewest = startLoad()
    change({ type })
    // Undefined means "not loaded", unlike an empty list, so the previous type's lists can't be
    // taken for the new one's.
    setOrders(undefined)
    setOutlets(undefined)
    const isAboutOrder = sameId(type.id, ABOUT.ORDER)
    const isAboutOutlet = sameId(type.id, ABOUT.OUTLET)
    // This must also switch the flag off: an outdated load returns before it does so, and a type
    // without a list starts no load that could.
    setIsBusy(isAboutOrder || isAboutOutlet)
    if (isAboutOrder) void loadOrders(isNewest)
    if (isAboutOutlet) void loadOutlets(isNewest)
  }
  async function loadOrders(isNewest: () => boolean) {
    const loaded = await loadRecentOrders()
    if (!isNewest()) return
    setIsBusy(false)
    if (!loaded) return showFailure()
    setOrders(loaded)
    const order = loaded.find(({ id }) => sameId(id, orderId))
    if (order) change({ order })
    // Locks the choice only if the customer came from a past order and that order was found;
    // otherwise it stays open to choose by hand.
    setLocked(previous => ({ ...previous, order: isFromPastOrder && order !== undefined }))
  }
  async function loadOutlets(isNewest: () => boolean) {
    const loaded = await loadAllOutlets()
    if (!isNewest()) return
    setIsBusy(false)
    if (!loaded) return showFailure()
    setOutlets(loaded)
    // Without this condition, a missing locality in the route would match an outlet that has none
    // either.
    const outlet = outletLocality ? loaded.find(({ locality }) => locality === outletLocality) : undefined
    if (outlet) change({ outlet })
    setLocked(previous => ({ ...previous, outlet: isFromPastOrder && outlet !== undefined }))
  }

  async function submit() {
    if (isSending.current || !isComplete(form)) return
    isSending.current = true
    setIsBusy(true)
    const reply = await sendConcern(form)
    setIsBusy(false)
    if (!isOn(reply?.status)) {
      // Only a failure releases the lock at once. After a success it holds until the message has
      // gone, so a press in those two seconds sends nothing.
      isSending.current = false
      return showFailure(reply?.msg)
    }
    setSuccessMessage(reply?.msg || 'Submitted Successfully')
    setTimeout(() => {
      setSuccessMessage('')
      isSending.current = false
      // If the customer has opened another screen, it stays open.
      if (!navigation.isFocused()) return
      suppressLocationPrompt()
      NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore' })
    }, SUCCESS_MESSAGE_MS)
  }

  // Returns the loaded list itself, since the types of this render are still the old ones after
  // the state is set. An empty list also shows the failure message, but is returned as it is.
  async function getOrLoadTypes() {
    if (types.length) return types
    const loaded = await loadTypes()
    if (!loaded?.length) showFailure()
    return loaded ?? []
  }

  const typeId = String(form.type?.id ?? '')
  return {
    types,
    getOrLoadTypes,
    chooseType,
    orders,
    outlets,
    form,
    change,
    typeId,
    locked,
    isBusy,
    successMessage,
    submit: () => void submit(),
  }
}
