import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../Components/Icon'
import { MenuIndexButton, MenuSectionIndex } from '../../../Components/menu/MenuSectionIndex'
import { MenuSectionList } from '../../../Components/menu/MenuSectionList'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { ViewCartBar } from '../../../Components/ViewCartBar'
import { useAppState, useDeferredAppState } from '../../../core/AppContext'
import { decimal } from '../../../records/readers'
import { openCart } from '../../../services/cart/openCart'
import { Colors } from '../../../theme/Colors'

type MenuTabFloatsProps = {
  hasRows: boolean
  isLoading: boolean
  /** Missing near the top of the list */ toTop?: () => void
}

/** Floats over the menu: the list of sections, a button to the top, and the cart. */
export function MenuTabFloats({ hasRows, isLoading, toTop }: MenuTabFloatsProps) {
  const hasLines = useDeferredAppState(state => state.addedMenuItems.length > 0)
  const hasOffersStrip = useAppState(state => state.showPromosNudge && Boolean(state.promosList?.length))
  const stripHeight = useAppState(state => state.offersStripHeight)
  const [cartBarHeight, setCartBarHeight] = useState(64)
  return (
    <>
      {toTop && (
        <PressableOpacity
          accessibilityLabel="Back to the top"
          style={[styles.toTop, { bottom: hasLines ? cartBarHeight + 16 : stripHeight + 5 }]}
          onPress={toTop}
        >
          <Icon name="chevron-up" size={20} color={Colors.white} />
        </PressableOpacity>
      )}
      {hasRows && <SectionIndex bottom={hasLines ? cartBarHeight + 10 : hasOffersStrip ? stripHeight + 11 : 40} />}
      {hasLines && !isLoading && (
        <View style={styles.cartBar} onLayout={({ nativeEvent }) => setCartBarHeight(nativeEvent.layout.height)}>
          <ViewCartBar goToCart={() => void openCart()} />
        </View>
      )}
    </>
  )
}

function SectionIndex({ bottom }: { bottom: number }) {
  const sections = useAppState(state => state.menuSectionList)
  const [isOpen, setIsOpen] = useState(false)
  const close = useCallback(() => setIsOpen(false), [])
  useFocusEffect(useCallback(() => close, [close]))
  return (
    <>
      <MenuIndexButton text="Menu" bottom={bottom} onPress={() => setIsOpen(true)} />
      {isOpen && <OpenIndex sections={sections} close={close} />}
    </>
  )
}

type OpenIndexProps = { sections: Parameters<typeof MenuSectionList>[0]['list']; close: () => void }

/** The panel stays above the strip with offers, which the home screen shows while the cart is empty. */
function OpenIndex({ sections, close }: OpenIndexProps) {
  const hasOffersStrip = useAppState(({ addedMenuItems, promosList, currentStoreData: outlet }) => {
    const free = decimal((outlet || {}).onlineOrdersMinValue)
    return addedMenuItems.length === 0 && ((free > 0 && free <= 2000) || Boolean(promosList?.length))
  })
  return (
    <MenuSectionIndex title="Menu" bottom={hasOffersStrip ? 60 : 30} onClose={close}>
      <MenuSectionList displayType="listview" list={sections} onItemPress={close} />
    </MenuSectionIndex>
  )
}

const styles = StyleSheet.create({
  toTop: {
    position: 'absolute',
    right: 20,
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: Colors.black_text,
  },
  cartBar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
})
