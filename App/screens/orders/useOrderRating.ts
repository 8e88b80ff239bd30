/*
 * Runs the rating screen: it loads an earlier rating, collects stars and a review, sends them and
 * shows the result for a while. What happens after the result is stored in a ref when the reply
 * arrives, and closeResult, called by the timer or by the sheet, takes it out and runs it once. A
 * saved rating ends in finish, for happy customers by way of the store review; a refused one
 * leaves the form open for another attempt.
 */
import { useEffect, useRef, useState } from 'react'
import { UPDATE_REFRESH_HOME, UPDATE_REFRESH_PAST_ORDERS } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure, showToast } from '../../platform/toasts'
import type { ServerReply } from '../../records/readers'
import { askForStoreReview } from './askForAppReview'
import { isHappy, loadRating, missingRating, noRatings, type RatingField, submitRating } from './orderRating'

const RESULT_MS = 2000

export function useOrderRating({ route, navigation }: ScreenProps<'RateOrderScreen'>) {
  const { pastOrderDetails: order, rateOrderCallback } = route.params
  const { orderType } = order
  const [ratings, setRatings] = useState(noRatings)
  const [review, setReview] = useState('')
  const [isReadOnly, setIsReadOnly] = useState(false)
  const [isBusy, setIsBusy] = useState(true)
  const [result, setResult] = useState<ServerReply | null>(null)
  const [showsResult, setShowsResult] = useState(false)
  const onResultClosed = useRef<() => void>(undefined)
  const isSending = useRef(false) // A ref, because a second press can come before the next render

  useEffect(() => {
    void loadRating(order).then(saved => {
      setIsBusy(false)
      if (!saved) return
      setRatings(saved.ratings)
      setReview(saved.review)
      // Only a complete earlier rating locks the form; a partial one is filled in and can be
      // completed.
      setIsReadOnly(!missingRating(orderType, saved.ratings))
    })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  // The refresh flags are set even if the customer has moved on, since the lists are outdated
  // either way.
  function finish() {
    rateOrderCallback?.()
    dispatchAction({ type: UPDATE_REFRESH_PAST_ORDERS, refreshPastOrders: true })
    dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
    // If the customer has opened another screen, it stays open.
    if (navigation.isFocused()) NavigationService.goBack()
  }

  async function submit() {
    // Checked before the lock is taken, so an incomplete form can be submitted again at once.
    const missing = missingRating(orderType, ratings)
    if (missing) return showToast(missing)
    if (isSending.current) return
    isSending.current = true
    setIsBusy(true)
    const reply = await submitRating(order, ratings, review)
    setIsBusy(false)
    // Only the number 1 means success; the text "1" is a refusal.
    const isSaved = reply?.status === 1
    // After a success the lock is never released, so this screen can't send a second rating.
    if (!isSaved) isSending.current = false
    if (!reply) return showFailure()
    setResult(reply)
    setShowsResult(true)
    const timer = setTimeout(closeResult, RESULT_MS)
    // Closing by hand stops the timer. After a refusal nothing else happens; after a success the
    // ratings judged here are those that were sent, as the closure keeps them.
    onResultClosed.current = () => {
      clearTimeout(timer)
      if (!isSaved) return
      setIsReadOnly(true)
      if (navigation.isFocused() && isHappy(orderType, ratings)) void askForStoreReview(finish)
      else finish()
    }
  }

  /** Called by a timer and by the sheet, which reports its closing more than once. */
  function closeResult() {
    setShowsResult(false)
    const onClosed = onResultClosed.current
    // Emptied before the call, so a second closing finds nothing to run.
    onResultClosed.current = undefined
    onClosed?.()
  }

  return {
    ratings,
    // Builds on the latest ratings, so two questions answered before the next render don't
    // overwrite each other.
    rate: (field: RatingField, rating: number) => setRatings(current => ({ ...current, [field]: rating })),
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
