import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE, ORDER_TYPES } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import type { OrderRecord } from '../../records/order'
import { isOn } from '../../records/readers'
import { deliveryTimeText } from '../../services/cart/deliveryRules'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { orderOf, useCart, useCartState } from './cartState'
import { pressOrderTypeTab } from './orderTypeSwitch'

const { DELIVERY, SELP_PICKUP, DINEIN, IN_CAR } = ORDER_TYPES

type Tab = {
  type: number
  label: string
  isActive: (order: OrderRecord) => boolean
  isShown: (order: OrderRecord) => boolean
}

const takesTables = (order: OrderRecord) => isOn(order.dineInOrders)
const servesCars = (order: OrderRecord) => isOn(order.inCarOrders)
const tabs: Tab[] = [
  {
    type: DELIVERY,
    label: 'Delivery',
    isActive: order => isOn(order.onlineOrdersDelivery),
    isShown: order => isOn(order.onlineDeliveryOn),
  },
  { type: SELP_PICKUP, label: 'Pickup', isActive: order => isOn(order.onlineOrdersSelfPickup), isShown: () => true },
  { type: DINEIN, label: 'Dine-in', isActive: takesTables, isShown: takesTables },
  { type: IN_CAR, label: 'In-Car', isActive: servesCars, isShown: servesCars },
]

export const OrderTypeTabs = () => (
  <View role="tablist" style={styles.tabs}>
    {tabs.map(tab => (
      <OrderTypeTab key={tab.type} {...tab} />
    ))}
  </View>
)

function OrderTypeTab({ type, label, isActive: offers, isShown: shows }: Tab) {
  const cart = useCart()
  const outlet = useAppState(state => state.currentStoreData)
  const isActive = useCartState(state => offers(orderOf(state)))
  const isChosen = useCartState(state => state.orderType === type)
  const isShown = useCartState(state => shows(orderOf(state)))
  const time = useCartState(state => type === DELIVERY && deliveryTimeText(orderOf(state), outlet))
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
      <AppText style={[styles.label, isCurrent && styles.currentText, !isActive && styles.inactive]}>{label}</AppText>
      {Boolean(note) && <AppText style={[styles.note, isCurrent && styles.currentText]}>{note}</AppText>}
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    padding: 4,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  tab: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 11 },
  currentTab: { backgroundColor: Colors.blackFade },
  label: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  currentText: { color: Colors.white },
  inactive: { color: Colors.error_red },
  note: { fontSize: 11, color: Colors.grey2 },
})
