import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE, ORDER_TYPES, type OrderType } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import type { OrderRecord } from '../../../records/order'
import { isOn } from '../../../records/readers'
import { deliveryTimeText } from '../../../services/cart/deliveryRules'
import { allOrderTypes, orderTypes } from '../../../services/outlets/orderTypes'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { orderOf, useCart, useCartState } from '../cartState'
import { pressOrderTypeTab } from './orderTypeSwitch'

const offers = (order: OrderRecord, type: OrderType) => isOn(order[orderTypes[type].status])
function shows(order: OrderRecord, type: OrderType): boolean {
  if (type === ORDER_TYPES.DELIVERY) return isOn(order.onlineDeliveryOn)
  return orderTypes[type].isShownIfUnavailable || offers(order, type)
}

export const OrderTypeTabs = () => (
  <View role="tablist" style={styles.tabs}>
    {allOrderTypes.map(type => (
      <OrderTypeTab key={type} type={type} />
    ))}
  </View>
)

function OrderTypeTab({ type }: { type: OrderType }) {
  const cart = useCart()
  const outlet = useAppState(state => state.currentStoreData)
  const isActive = useCartState(state => offers(orderOf(state), type))
  const isChosen = useCartState(state => state.orderType === type)
  const isShown = useCartState(state => shows(orderOf(state), type))
  const time = useCartState(state => type === ORDER_TYPES.DELIVERY && deliveryTimeText(orderOf(state), outlet))
  const { debounce } = useDebounce()
  if (cart.route.isReadOnly ? !isChosen : !isShown) return null
  const isCurrent = isActive && isChosen
  const note = isActive ? isCurrent && time : 'Not-Available'
  return (
    <PressableOpacity
      role="tab"
      aria-selected={isCurrent}
      onPress={() => debounce(() => pressOrderTypeTab(cart, type))}
      style={[styles.tab, isCurrent && styles.currentTab]}
    >
      <AppText style={[styles.label, isCurrent && styles.currentText, !isActive && styles.inactive]}>
        {orderTypes[type].name}
      </AppText>
      {Boolean(note) && <AppText style={[styles.note, isCurrent && styles.currentText]}>{note}</AppText>}
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: 4,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  // As wide as its text, so that the tabs wrap if the customer has chosen large text.
  tab: {
    flexGrow: 1,
    minHeight: 44,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
  },
  currentTab: { backgroundColor: Colors.blackFade },
  label: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  currentText: { color: Colors.white },
  inactive: { color: Colors.error_red },
  note: { fontSize: 11, color: Colors.grey2 },
})
