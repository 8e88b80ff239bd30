import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE, ORDER_TYPES } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { isOn } from '../../records/readers'
import { deliveryTimeText } from '../../services/cart/deliveryRules'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { orderOf, useCart, useCartState } from './cartState'
import { pressOrderTypeTab } from './orderTypeSwitch'

const { DELIVERY, SELP_PICKUP, DINEIN, IN_CAR } = ORDER_TYPES

export function OrderTypeTabs() {
  const cart = useCart()
  const order = useCartState(orderOf)
  const current = useCartState(state => state.orderType)
  const outlet = useAppState(state => state.currentStoreData)
  const { debounce } = useDebounce()
  const tabs = [
    {
      type: DELIVERY,
      label: 'Delivery',
      isActive: isOn(order.onlineOrdersDelivery),
      isShown: isOn(order.onlineDeliveryOn),
      note: deliveryTimeText(order, outlet),
    },
    { type: SELP_PICKUP, label: 'Pickup', isActive: isOn(order.onlineOrdersSelfPickup), isShown: true },
    { type: DINEIN, label: 'Dine-in', isActive: isOn(order.dineInOrders), isShown: isOn(order.dineInOrders) },
    { type: IN_CAR, label: 'In-Car', isActive: isOn(order.inCarOrders), isShown: isOn(order.inCarOrders) },
  ]
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs
        .filter(({ type, isShown }) => (cart.route.isReadOnly ? type === current : isShown))
        .map(({ type, label, isActive, note }) => {
          const isCurrent = isActive && type === current
          const text = isActive ? isCurrent && note : 'Not-Available'
          return (
            <PressableOpacity
              key={type}
              role="tab"
              aria-selected={isCurrent}
              accessibilityLabel={label}
              onPress={() => debounce(() => pressOrderTypeTab(cart, type))}
              style={[styles.tab, isCurrent && styles.currentTab]}
            >
              <AppText style={[styles.label, isCurrent && styles.currentText, !isActive && styles.inactive]}>
                {label}
              </AppText>
              {Boolean(text) && <AppText style={[styles.note, isCurrent && styles.currentText]}>{text}</AppText>}
            </PressableOpacity>
          )
        })}
    </View>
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
