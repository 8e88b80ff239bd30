import { ChooseDineInOptionBottomSheet } from '../../../Components/outlets/ChooseDineInOptionBottomSheet'
import { OrderTypeDialog } from '../../../Components/outlets/OrderTypeDialog'
import { SelectOrderTypeBottomSheet } from '../../../Components/outlets/SelectOrderTypeBottomSheet'
import { ConfirmDialog } from '../../../Components/sheets/ConfirmDialog'
import { ResultBottomSheet } from '../../../Components/sheets/ResultBottomSheet'
import { Screens } from '../../../config/Screens'
import { useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { deliveryTimeText } from '../../../services/cart/deliveryRules'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { chooseAddress } from '../orderType/addressEdits'
import { setCarNumber, submitSlot, updateGiftDetails } from '../order/cartEdits'
import { type Cart, orderOf, useCart, useCartState } from '../cartState'
import { chooseDineIn, switchOrderType, takeOrderType } from '../orderType/orderTypeSwitch'
import { placePackOnlyOrder } from '../checkout/packOnlyOrder'
import { finishCheckout } from '../checkout/payChecks'
import { CarDiningSheet } from './CarDiningSheet'
import { ChangeDeliveryAddressSheet } from './ChangeDeliveryAddressSheet'
import { SendGiftBottomSheet } from './SendGiftBottomSheet'
import { SlotSelectionSheet } from './SlotSelectionSheet'
import { UpdateProfileBottomSheet } from './UpdateProfileBottomSheet'
import { WalletAppliedSheet } from './WalletAppliedSheet'

/** Renders the cart's current sheet or dialog. */
export function CartOverlays() {
  const cart = useCart()
  const overlay = useCartState(state => state.overlay)
  const order = useCartState(orderOf)
  const outlet = useAppState(state => state.currentStoreData)
  if (!overlay) return null
  // A sheet that closes late must not close the one that has replaced it.
  const close = () => cart.state.overlay === overlay && cart.set({ overlay: undefined })
  // After choosing an address for a gift, the gift form is open again.
  const below = overlay.kind === 'giftAddress' ? ({ kind: 'gift' } as const) : undefined
  const addresses = (
    <ChangeDeliveryAddressSheet
      deliveryAddressId={order.deliveryAddressId}
      onChoose={address => void chooseAddress(cart, address, below)}
      onClose={() => cart.state.overlay === overlay && cart.set({ overlay: below })}
      onLeave={close}
    />
  )
  switch (overlay.kind) {
    case 'car':
      return (
        <CarDiningSheet carNumber={order.carNumber} onChoose={number => setCarNumber(cart, number)} onClose={close} />
      )
    case 'slot':
      return (
        <SlotSelectionSheet
          deliveryTime={deliveryTimeText(order, outlet)}
          onSubmit={(slotId, date) => submitSlot(cart, slotId, date)}
          onClose={close}
        />
      )
    case 'address':
      return addresses
    case 'gift':
    case 'giftAddress':
      return (
        <>
          <SendGiftBottomSheet onSubmit={details => updateGiftDetails(cart, details)} onClose={close} />
          {overlay.kind === 'giftAddress' && addresses}
        </>
      )
    case 'profile':
      return (
        <UpdateProfileBottomSheet
          onBusy={isBusy => cart.set({ isBusy })}
          onSaved={() => finishCheckout(cart)}
          onClose={close}
        />
      )
    case 'walletApplied':
      return <WalletAppliedSheet message={cart.state.walletReply?.display_msg} />
    case 'orderType':
      return (
        <SelectOrderTypeBottomSheet
          showSheet
          enableBackPress
          source="cart"
          orderTypes={cart.state.orderTypes}
          checkDineInOptions={() => cart.set({ overlay: { kind: 'dineIn' } })}
          onSelectOrderTypeBottomSheetClose={close}
        />
      )
    case 'dineIn':
      return <DineInChoice cart={cart} onClose={close} />
    case 'switch':
      return (
        <OrderTypeDialog
          verb="switch to"
          label={orderTypeName(overlay.orderType)}
          onCancel={close}
          onProceed={() => switchOrderType(cart, overlay.orderType)}
        />
      )
    case 'placeOrder':
      return (
        <ConfirmDialog onCancel={close} onProceed={() => placePackOnlyOrder(cart)}>
          Are you sure you want to place this order?
        </ConfirmDialog>
      )
    case 'refusal':
      return <ResultBottomSheet showSheet data={overlay.reply} onClose={close} />
    case 'tableRefusal':
      return (
        <ResultBottomSheet
          showSheet
          data={overlay.reply}
          onButtonPress={() => cart.set({ overlay: { kind: 'dineIn' } })}
          onClose={close}
        />
      )
  }
}

type DineInChoiceProps = { cart: Cart; onClose: () => void }

function DineInChoice({ cart, onClose }: DineInChoiceProps) {
  const sit = () => void chooseDineIn(cart)
  function scan() {
    onClose()
    NavigationService.navigate(Screens.LocationLoadingScreen, {
      source: 'dine in',
      type: 'cart',
      // If the guest chooses no table, the order type stays.
      showSelectOrderTypeBottomSheet: () => void takeOrderType(cart, cart.state.orderType),
      onRefreshCartHandler: sit,
      onTableDataReceived: sit,
    })
  }
  return (
    <ChooseDineInOptionBottomSheet
      showSheet
      mode="callback"
      source="cart"
      onScanQrCodePress={scan}
      onSkipTablePress={sit}
      onTableDataReceived={sit}
      onChooseDineInOptionBottomSheetClose={onClose}
    />
  )
}
