import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { MenuIndexButton, MenuSectionIndex } from '../../Components/menu/MenuSectionIndex'
import { MenuSectionList } from '../../Components/menu/MenuSectionList'
import { ViewCartBar } from '../../Components/ViewCartBar'
import { useAppState, useDeferredAppState } from '../../core/AppContext'
import type { MenuSectionEntry } from '../../records/menu'
import { browsesByCategory } from '../../records/outlet'
import { openCart } from '../../services/cart/openCart'

type MenuFloatsProps = {
  displayType: 'listview' | 'grid'
  /** Without them, there is no button for the other sections. */
  sections?: MenuSectionEntry[]
  cartOptions: Parameters<typeof openCart>[0]
}

/** Floats over a section: the button for the other sections, and the cart. */
export function MenuFloats({ displayType, sections, cartOptions }: MenuFloatsProps) {
  const hasLines = useDeferredAppState(state => state.addedMenuItems.length > 0)
  const isByCategory = useAppState(({ currentStoreData: outlet }) => browsesByCategory(outlet || {}))
  const [isOpen, setIsOpen] = useState(false)
  const close = useCallback(() => setIsOpen(false), [])
  const title = isByCategory ? 'Categories' : 'Menu'
  return (
    <>
      {sections && <MenuIndexButton text={title} bottom={hasLines ? 80 : 40} onPress={() => setIsOpen(true)} />}
      <CartFloat cartOptions={cartOptions} />
      {sections && isOpen && (
        <MenuSectionIndex title={title} onClose={close}>
          <MenuSectionList displayType={displayType} list={sections} onItemPress={close} />
        </MenuSectionIndex>
      )}
    </>
  )
}

/** Shows the cart bar if the cart isn't empty. */
export function CartFloat({ cartOptions }: { cartOptions?: Parameters<typeof openCart>[0] }) {
  const hasLines = useDeferredAppState(state => state.addedMenuItems.length > 0)
  return (
    hasLines && (
      <View style={styles.cart}>
        <ViewCartBar goToCart={() => void openCart(cartOptions)} />
      </View>
    )
  )
}

const styles = StyleSheet.create({ cart: { position: 'absolute', left: 0, right: 0, bottom: 0 } })
