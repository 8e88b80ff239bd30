import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import { splitIntoRows } from '../../Components/menu/splitIntoRows'
import { useAppState } from '../../core/AppContext'
import { browsesByCategory } from '../../records/outlet'
import { getMenuItemById } from '../../services/menu/menuFeedUtils'
import { refreshCart, reloadCart } from './cartRequest'
import { useCart, useCartState } from './cartState'
import { cartStyles } from './cartStyles'

/** Dishes that go with those in the cart */
export function CartSuggestions() {
  const cart = useCart()
  const suggestions = useCartState(state => state.suggestions)
  const menu = useAppState(state => state.menuFeedResponse)
  const isShort = useAppState(({ currentStoreData: outlet }) => Boolean(outlet) && browsesByCategory(outlet || {}))
  if (!suggestions.length || cart.route.isReadOnly) return null
  const refresh = () => refreshCart(cart)
  return (
    <View>
      <AppText role="heading" style={cartStyles.sectionTitle}>
        {isShort ? 'People Also Added' : 'Complete Your Meal'}
      </AppText>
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
              refreshCart={refresh}
              popularItemAddClick={refresh}
              refreshCart2={() => void reloadCart(cart)}
            />
          ))}
        </ScrollView>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // To the edges of the screen
  scroller: { marginHorizontal: -15 },
  row: { gap: 10, paddingHorizontal: 15, paddingVertical: 5 },
})
