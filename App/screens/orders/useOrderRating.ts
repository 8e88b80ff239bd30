import { useEffect, useRef, useState } from 'react'
import { UPDATE_REFRESH_HOME, UPDATE_REFRESH_PAST_ORDERS } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import type { OrderToRate } from '../../records/order'
import type { PlatformReply } from '../../records/readers'
import { askForStoreReview } from './askForAppReview'
import { isHappy, loadRating, missingRating, noRatings, type RatingField, submitRating } from './orderRating'

/** How long the platform's answer can be read */
const SHOWN_FOR = 2000

export function useOrderRating(order: OrderToRate, onRated?: () => void) {
  const { orderType } = order
  const [ratings, setRatings] = useState(noRatings)
  const [review, setReview] = useState('')
  const [isReadOnly, setIsReadOnly] = useState(false)
  const [isBusy, setIsBusy] = useState(true)
  const [result, setResult] = useState<PlatformReply | null>(null)
  const [showsResult, setShowsResult] = useState(false)
  const next = useRef<() => void>(undefined) // what follows the platform's word
  const isOpen = useRef(true)
  const isSending = useRef(false) // a second press can come before React has redrawn

  useEffect(() => {
    isOpen.current = true
    void loadRating(order).then(known => {
      setIsBusy(false)
      if (!known) return
      setRatings(known.ratings)
      setReview(known.review)
      setIsReadOnly(!missingRating(orderType, known.ratings))
    })
    return () => void (isOpen.current = false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  function finish() {
    onRated?.()
    dispatchAction({ type: UPDATE_REFRESH_PAST_ORDERS, refreshPastOrders: true })
    dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
    // Whoever has gone back meanwhile is not taken back once more.
    if (isOpen.current) NavigationService.goBack()
  }

  async function submit() {
    const missing = missingRating(orderType, ratings)
    if (missing) return showToast(missing)
    if (isSending.current) return
    isSending.current = true
    setIsBusy(true)
    const reply = await submitRating(order, ratings, review)
    setIsBusy(false)
    // The number only, in this reply.
    const isSaved = reply?.status === 1
    if (!isSaved) isSending.current = false
    if (!reply) return showFailure()
    setResult(reply)
    setShowsResult(true)
    const timer = setTimeout(closeResult, SHOWN_FOR)
    next.current = () => {
      clearTimeout(timer)
      if (!isSaved) return
      if (isOpen.current && isHappy(orderType, ratings)) void askForStoreReview(finish)
      else finish()
    }
  }

  /** By itself after a while, or as soon as the customer has read it. A sheet reports its closing more than once. */
  function closeResult() {
    setShowsResult(false)
    const goOn = next.current
    next.current = undefined
    goOn?.()
  }

  return {
    ratings,
    rate: (field: RatingField, rating: number) => setRatings(known => ({ ...known, [field]: rating })),
    review,
    setReview,
    isReadOnly,
    isBusy,
    result,
    showsResult,
    closeResult,
    submit: () => void submit(),
  }
}
