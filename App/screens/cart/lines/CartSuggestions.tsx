import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Heading } from '../../../Components/AppText'
import { MenuItemCard } from '../../../Components/menu/MenuItemCard'
import { splitIntoRows } from '../../../Components/menu/splitIntoRows'
import { useAppState } from '../../../core/AppContext'
import { browsesByCategory } from '../../../records/outlet'
import { getMenuItemById } from '../../../services/menu/menuFeedUtils'
import { useCart, useDeferredCartState } from '../cartState'
import { cartStyles } from '../cartStyles'
import { refreshCart, updateCart } from '../order/updateCart'

/** Shows items that go with those in the cart. */
export function CartSuggestions() {
  const cart = useCart()
  const suggestions = useDeferredCartState(state => state.suggestions)
  const menu = useAppState(state => state.menuFeedResponse)
  const isShort = useAppState(({ currentStoreData: outlet }) => Boolean(outlet) && browsesByCategory(outlet || {}))
  // Stable callbacks: otherwise each reply would render the cards again.
  const [calls] = useState(() => ({ refresh: () => refreshCart(cart), reload: () => void updateCart(cart) }))
  if (!suggestions.length || cart.route.isReadOnly) return null
  return (
    <View>
      <Heading style={cartStyles.sectionTitle}>{isShort ? 'People Also Added' : 'Complete Your Meal'}</Heading>
      {splitIntoRows(suggestions).map((row, index) => (
        <ScrollView
          key={index}
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.scroller}
          contentContainerStyle={styles.row}
        >
          {row.map(entry => (
            <MenuItemCard
              key={String(entry.id)}
              data={getMenuItemById(entry, menu)}
              menuItemViewType="reorderItems"
              source="cart"
              refreshCart={calls.refresh}
              popularItemAddClick={calls.refresh}
              refreshCart2={calls.reload}
            />
          ))}
        </ScrollView>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // Extends the row to the edges of the screen.
  scroller: { marginHorizontal: -15 },
  row: { gap: 10, paddingHorizontal: 15, paddingVertical: 5 },
})
