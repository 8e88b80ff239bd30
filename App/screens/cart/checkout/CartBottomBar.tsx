import { BottomFilledButton } from '../../../Components/buttons/BottomFilledButton'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { LastUpiPayBar } from '../../../Components/LastUpiPayBar'
import { LockedBar } from '../../../Components/LockedBar'
import { decimal, isAmount } from '../../../records/readers'
import { billFacts } from '../../../services/orders/billFacts'
import { fixDecimalPoints } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { isCartUpdating, isCartRefused, linesOf, orderOf, useCart, useDeferredCartState } from '../cartState'
import { packOrderProblem } from './packOrderProblem'
import { missingForPayment, payPress } from './payChecks'
import { updateCart } from '../order/updateCart'

/** Shows the button to pay, the next step that is missing, or why the order can't be paid. */
export function CartBottomBar() {
  const cart = useCart()
  // Deferred: the edited line is rendered first. `payPress` reads the current state, not the rendered one.
  const state = useDeferredCartState(whole => whole)
  const { debounce } = useDebounce()
  const hasLines = linesOf(state).length > 0
  // First, because a locked order is reloaded again and again.
  if (state.lock && hasLines) return <LockedBar lock={state.lock} note="New dishes stay in your cart." />
  if (isCartUpdating(state)) return <CtaButton showShimmer />
  if (state.isEmpty || !hasLines) return null

  const packProblem = packOrderProblem(state)
  if (packProblem) return <BottomFilledButton type="error" text={packProblem} />
  const refusal = isCartRefused(state) && state.rows?.validation?.msg
  if (refusal) return <BottomFilledButton type="error" text={refusal} />
  if (cart.route.isReadOnly) return null

  const order = orderOf(state)
  if (!isAmount(order.totalAmt)) return <CtaButton isV2Button text="Try Again" onClick={() => void updateCart(cart)} />
  const pay = () => debounce(() => payPress(cart))
  const missing = missingForPayment(state)
  if (missing) return <CtaButton isV2Button text={missing.label} onClick={pay} />
  if (packProblem === '') return <CtaButton isV2Button text="Place Order" onClick={pay} />
  if (state.lastPaymentMethod)
    return (
      <LastUpiPayBar
        upiId={state.lastPaymentMethod.val}
        total={order.totalAmt}
        onPay={() => payPress(cart, true)}
        onChooseOther={() => payPress(cart, false)}
      />
    )
  const { saved } = billFacts(order, state.orderType)
  return (
    <CtaButton
      isProceedPaymentCta
      totalAmt={fixDecimalPoints(order.totalAmt)}
      slashAmount={saved > 0 ? fixDecimalPoints(decimal(order.totalAmt) + saved) : undefined}
      onClick={pay}
    />
  )
}
