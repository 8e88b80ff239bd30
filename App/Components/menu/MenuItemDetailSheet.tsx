import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { getAppState, useAppState } from '../../core/AppContext'
import { hasImage, type MenuItem } from '../../records/menu'
import { isOn } from '../../records/readers'
import { fbContentViewdEvent } from '../../services/analytics/analyticsEvents'
import { openCart } from '../../services/cart/openCart'
import { hasEmbeddedOptions, isCustomisable } from '../../services/menu/itemAvailability'
import { BOTTOM_SHEET_STATE_CHANGE } from '../../services/menu/itemEvents'
import { computePriceModel } from '../../services/menu/itemPrices'
import { shareItem } from '../../services/menu/itemSharing'
import { fullItemName } from '../../services/menu/menuFeedUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { Toolbar } from '../toolbar/Toolbar'
import { OptionsAddBar, ItemAddBar } from './DetailAddBar'
import { EmbeddedItemOptions } from './EmbeddedItemOptions'
import { Rating } from './ItemListCards'
import { ItemMarks } from './ItemMarks'
import { ItemDetailImage } from './ItemDetailImages'
import { ItemSheets } from './ItemSheets'
import { PriceBlock } from './PriceBlock'
import { useClosingSheet } from './useClosingSheet'
import { useDetailAdd } from './useDetailAdd'
import { useItemAdd } from './useItemAdd'
import type { StockCheck } from './useStockCheck'

type MenuItemDetailSheetProps = {
  menuItemData: MenuItem
  stock: StockCheck
  onClose: () => void
  isSlashView?: boolean
  /** Called after each unit that was added here */
  onAdded?: () => void
  /** With "cart", the sheet is above the cart screen, which then reloads. An empty cart uses `refreshCart2`. */
  source?: string
  refreshCart?: () => void
  refreshCart2?: () => void
  /** Called after each unit that was removed from the cart. */
  onRemoved?: () => void
}

/** Shows everything about an item, with its options. */
export function MenuItemDetailSheet(props: MenuItemDetailSheetProps) {
  const { menuItemData: item, stock, onClose, isSlashView, onAdded, onRemoved, source } = props
  const { height } = useWindowDimensions()
  const { isOpen, close } = useClosingSheet(onClose)
  const isClosed = useAppState(({ currentStoreData: outlet }) => isOn((outlet || {}).outlet_closed))
  const itemName = useAppState(state => fullItemName(item, state.menuFeedResponse))
  const hasChoices = hasEmbeddedOptions(item)
  const adding = useItemAdd(item, stock, {
    onAdded() {
      onAdded?.()
      if (source === 'cart') goToCart()
    },
    onRemoved,
  })
  const detail = useDetailAdd(item, stock)
  const { scroll, isScrolled, onScroll, onImageLoaded } = useDetailScroll(hasChoices)
  useEffect(reportView, [item])

  function reportView() {
    const { id, locality, city } = getAppState().currentStoreData || {}
    fbContentViewdEvent(item.itemName, item.id, item.sp, id, locality, city)
    BOTTOM_SHEET_STATE_CHANGE.send(true)
    return () => BOTTOM_SHEET_STATE_CHANGE.send(false)
  }
  function goToCart() {
    close()
    if (source !== 'cart') return void openCart({ source: 'MenuItemDetail' })
    if (getAppState().addedMenuItems.length > 0) props.refreshCart?.()
    else props.refreshCart2?.()
  }

  return (
    <BottomSheetWrapper showSheet={isOpen} onClose={close} height={height * 0.88} isItemWidget closeOnPressMask>
      <View style={[styles.panel, { height: height * 0.82 }]}>
        <ScrollView ref={scroll} onScroll={onScroll} scrollEventThrottle={32} contentContainerStyle={styles.content}>
          <ItemDetailImage item={item} isSlashView={isSlashView} onLoad={onImageLoaded} />
          <ItemFacts item={item} share={() => void shareItem(item)} />
          {hasChoices && (
            <EmbeddedItemOptions item={item} detail={detail} adding={adding} onDone={close} isDetailBottomSheet />
          )}
        </ScrollView>
        {isScrolled && (
          <View style={styles.header}>
            <Toolbar
              type="item detail"
              menuItemData={{ ...item, itemName }}
              shareUrl="share"
              onSharePress={() => void shareItem(item)}
            />
          </View>
        )}
        {hasChoices && !isClosed ? (
          <OptionsAddBar item={item} detail={detail} />
        ) : (
          <ItemAddBar item={item} adding={adding} goToCart={goToCart} />
        )}
      </View>
      <ItemSheets item={item} adding={adding} />
    </BottomSheetWrapper>
  )
}

/** Scrolls to the options after the customer has seen the image. */
export function useDetailScroll(hasChoices: boolean) {
  const { width } = useWindowDimensions()
  const scroll = useRef<ScrollView>(null)
  const [isScrolled, setIsScrolled] = useState(false)
  const [isLoaded, setIsLoaded] = useState(false)
  const offset = useRef(0)
  useEffect(() => {
    if (!hasChoices || !isLoaded) return
    const move = setTimeout(() => {
      // Don't scroll if the customer has already done so.
      if (offset.current <= 0) scroll.current?.scrollTo({ y: width * 0.62, animated: true })
    }, 1000)
    return () => clearTimeout(move)
  }, [hasChoices, isLoaded, width])
  return {
    scroll,
    isScrolled,
    onScroll({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) {
      offset.current = nativeEvent.contentOffset.y
      setIsScrolled(offset.current > width)
    },
    onImageLoaded: () => setIsLoaded(true),
  }
}

export function ItemFacts({ item, share }: { item: MenuItem; share?: () => void }) {
  const toppingList = useAppState(state => state.toppingList)
  const itemName = useAppState(state => fullItemName(item, state.menuFeedResponse))
  const { debounce } = useDebounce()
  const price = computePriceModel(item, toppingList)
  return (
    <View style={[styles.facts, !hasImage(item) && styles.withoutImage]}>
      <ItemMarks item={item} />
      <View style={styles.nameRow}>
        <Heading style={styles.name}>{itemName}</Heading>
        {share && (
          <PressableOpacity accessibilityLabel={`Share ${itemName}`} hitSlop={10} onPress={() => debounce(share)}>
            <Icon name="share" size={20} color={Colors.blackText} />
          </PressableOpacity>
        )}
      </View>
      {isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>}
      <Rating rating={item.avgRating} />
      {!Number.isNaN(price.displayPrice) && <PriceBlock price={price} size={18} />}
      {Boolean(item.description) && <AppText style={styles.description}>{item.description}</AppText>}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.homeBg },
  content: { paddingBottom: 24 },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  facts: {
    gap: 7,
    padding: 16,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  withoutImage: { paddingTop: 10 },
  nameRow: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  name: { flex: 1, fontSize: 21, lineHeight: 27, fontFamily: FONT_STYLE.INTER_BOLD },
  note: { fontSize: 12, color: Colors.gray_text },
  description: { fontSize: 14, lineHeight: 20, color: Colors.gray_text },
})
