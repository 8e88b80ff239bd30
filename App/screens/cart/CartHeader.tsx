import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressesDisabled } from '../../Components/PressableOpacity'
import { OutletTitleRow } from '../../Components/toolbar/OutletTitleRow'
import type { useSlidingHeader } from '../../Components/toolbar/useSlidingHeader'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { linesOf, useCartState } from './cartState'
import { OrderTypeRows } from './orderType/OrderTypeRows'
import { OrderTypeTabs } from './orderType/OrderTypeTabs'

const useHasLines = () => useCartState(state => linesOf(state).length > 0)

const OutletRow = () => (
  <OutletTitleRow
    page="Cart"
    outlet={useAppState(state => state.currentStoreData)}
    onBack={() => NavigationService.goBack()}
  />
)

/**
 * While its payment is checked, the order can be read, but not changed. Buttons that only show something are inside
 * `<PressesDisabled value={false}>`.
 */
export function Lockable({ children }: { children: ReactNode }) {
  const isLocked = useCartState(state => state.lock !== undefined)
  return (
    <PressesDisabled value={isLocked}>
      <View style={isLocked && styles.locked}>{children}</View>
    </PressesDisabled>
  )
}

/** Shows the outlet and the order types. */
export function CartOutletCard() {
  const hasLines = useHasLines()
  return (
    <View style={[Helpers.elevatedCard, styles.card]}>
      <OutletRow />
      {hasLines && (
        <Lockable>
          <View style={styles.tabs}>
            <OrderTypeTabs />
          </View>
          <OrderTypeRows />
        </Lockable>
      )}
    </View>
  )
}

/** Shows the outlet in a header that slides in when the card has been scrolled away. */
export function CartScrollHeader({ offset, isShown }: Pick<ReturnType<typeof useSlidingHeader>, 'offset' | 'isShown'>) {
  const hasLines = useHasLines()
  return (
    <Animated.View
      aria-hidden={!isShown}
      style={[Helpers.elevatedCard, styles.card, styles.sliding, { transform: [{ translateY: offset }] }]}
    >
      {isShown && (
        <>
          <OutletRow />
          {hasLines && (
            <Lockable>
              <View style={styles.tabs}>
                <OrderTypeTabs />
              </View>
            </Lockable>
          )}
        </>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  locked: { opacity: 0.6 },
  card: {
    paddingHorizontal: 15,
    paddingTop: 12,
    paddingBottom: 14,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  tabs: { marginTop: 14 },
  sliding: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2, minHeight: 60 },
})
