import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { useAppState, useDeferredAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import { openCart } from '../../services/cart/openCart'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { AppTextInput } from '../inputs/AppTextInput'
import { MarqueeText } from '../MarqueeText'
import { PressableOpacity } from '../PressableOpacity'
import { BackArrow, type ToolbarProps } from './ToolbarLayouts'
import { ToolbarStyles } from './ToolbarStyles'

const openSearch = () => NavigationService.navigate(Screens.Search, { source: 'home' })

/** For the coloured header of the menu pages */
export function ExploreMenuToolbar({
  toolbarTitle,
  onBackPress,
  hideSearch,
  onSearchPress = openSearch,
}: ToolbarProps) {
  const { debounce } = useDebounce()
  return (
    <View style={ToolbarStyles.explore_menu_toolbar_container}>
      {onBackPress && (
        <BackArrow light={!lightAppColor} onPress={() => debounce(onBackPress)} style={styles.exploreArrow} />
      )}
      <View accessible role={toolbarTitle ? 'heading' : undefined} style={styles.exploreBlock}>
        <MarqueeTitle text={toolbarTitle} style={styles.exploreTitle} />
      </View>
      <CartButton onPress={() => debounce(() => void openCart({ cantGoBack: true, showCart: true }))} />
      {!hideSearch && <RoundSearchButton onPress={() => debounce(onSearchPress)} />}
    </View>
  )
}

const MarqueeTitle = ({ text, style }: { text?: string; style: StyleProp<TextStyle> }) => (
  <MarqueeText passDurationMs={8000} gap={120} delay={1000} bounce style={style}>
    {text}
  </MarqueeText>
)

function CartButton({ onPress }: { onPress: () => void }) {
  const count = useDeferredAppState(state => state.addedMenuItems.length)
  return (
    <PressableOpacity accessibilityLabel={count > 0 ? `Cart ${count}` : 'Cart'} hitSlop={10} onPress={onPress}>
      <Image source={lightAppColor ? Images.header_cart_ic_dark : Images.header_cart_ic_light} style={styles.cart} />
      {count > 0 && (
        <View style={styles.badge}>
          <AppText style={styles.badgeText}>{count}</AppText>
        </View>
      )}
    </PressableOpacity>
  )
}

const RoundSearchButton = ({ onPress }: { onPress: () => void }) => (
  <PressableOpacity accessibilityLabel="Search" onPress={onPress} style={styles.roundSearch}>
    <Image source={Images.search_ic} style={styles.searchIcon} />
  </PressableOpacity>
)

export function MenuSectionToolbar({ toolbarTitle, onBackPress, onAllCategoryPress, onSearchPress }: ToolbarProps) {
  const openSections = () => NavigationService.navigate(Screens.MenuSectionScreen)
  return (
    <View style={[ToolbarStyles.toolbar_container, styles.sectionBar]}>
      <View style={styles.row}>
        {onBackPress && <BackArrow onPress={onBackPress} style={styles.sectionArrow} />}
        <View role="heading" style={styles.sectionBlock}>
          <PressableOpacity onPress={onAllCategoryPress ?? openSections}>
            <MarqueeTitle text={toolbarTitle} style={styles.sectionTitle} />
            <View style={styles.categories}>
              <AppText style={styles.categoriesText}>All Categories</AppText>
              <Icon name="chevron-down" size={20} color={Colors.appColor} />
            </View>
          </PressableOpacity>
        </View>
        <RoundSearchButton onPress={onSearchPress ?? openSearch} />
      </View>
    </View>
  )
}

export function LocalitySearchToolbar(props: ToolbarProps) {
  const { onBackPress, onChangeText, onSearchLocalityClick, placeholder } = props
  const { debounce } = useDebounce()
  return (
    <View style={styles.localityBar}>
      <View style={styles.row}>
        {onBackPress && <BackArrow onPress={() => debounce(onBackPress)} style={styles.localityArrow} />}
        <AppTextInput
          keyboardType={props.keyboardType}
          placeholder={placeholder}
          placeholderTextColor={Colors.text_color_grey}
          accessibilityLabel={placeholder}
          maxLength={props.maxLength}
          value={props.value}
          autoFocus={props.autoFocus}
          onChangeText={text => onChangeText?.(text)}
          onSubmitEditing={() => debounce(onSearchLocalityClick)}
          style={styles.localityField}
        />
        <PressableOpacity
          accessibilityLabel="Search"
          hitSlop={10}
          onPress={() => debounce(onSearchLocalityClick)}
          style={styles.localitySearch}
        >
          <Image source={Images.search_black} style={styles.localityIcon} />
        </PressableOpacity>
      </View>
    </View>
  )
}

export function SectionSearchToolbar({ onBackPress, theme, sectionSearchName, onSectionSearchRemove }: ToolbarProps) {
  const { debounce } = useDebounce()
  return (
    <View style={[ToolbarStyles.toolbar_container, styles.narrow]}>
      <View style={styles.row}>
        {onBackPress && (
          <BackArrow
            light={theme === 'light'}
            size={30}
            onPress={() => debounce(onBackPress)}
            style={styles.exploreArrow}
          />
        )}
        <AppText style={styles.searchingIn}>Searching in </AppText>
        <PressableOpacity
          accessibilityLabel={`Remove ${sectionSearchName}`}
          onPress={() => onSectionSearchRemove?.()}
          style={styles.chip}
        >
          <AppText numberOfLines={1} style={styles.chipText}>
            {sectionSearchName}
          </AppText>
          <Icon name="cancel" size={21} color={Colors.white} style={styles.chipIcon} />
        </PressableOpacity>
      </View>
    </View>
  )
}

export function LogoSearchToolbar({ onSearchPress = openSearch }: ToolbarProps) {
  const { debounce } = useDebounce()
  const logo = useAppState(state => state.currentStoreData && state.currentStoreData.logo)
  return (
    <View style={[ToolbarStyles.toolbar_container, ToolbarStyles.zeroElevation]}>
      <View style={styles.row}>
        {logo && <Image source={Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + logo} style={styles.logo} />}
        <PressableOpacity
          accessibilityLabel="Search"
          onPress={() => debounce(onSearchPress)}
          style={[ToolbarStyles.city_div, styles.searchBox]}
        >
          <AppText style={styles.searchBoxText}>Search</AppText>
          <Icon name="search" size={15} color={Colors.black} />
        </PressableOpacity>
      </View>
    </View>
  )
}

const onPageHeader = lightAppColor ? Colors.black_text : Colors.white

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingBottom: 5 },
  narrow: { paddingHorizontal: 10 },
  exploreArrow: { marginRight: 10 },
  exploreBlock: { flex: 1, marginRight: 10 },
  exploreTitle: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16, color: onPageHeader },
  cart: { width: 30, height: 30 },
  badge: {
    position: 'absolute',
    top: -5,
    right: -4,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: lightAppColor ? Colors.white : Colors.blackFade,
  },
  badgeText: {
    fontFamily: FONT_STYLE.INTER_BOLD,
    fontSize: 10,
    color: lightAppColor ? Colors.blackFade : Colors.white,
  },
  roundSearch: {
    width: 40,
    height: 40,
    marginLeft: 20,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.light_gray,
    alignItems: 'center',
    justifyContent: 'center',
  },
  searchIcon: { width: 20, height: 20 },
  sectionBar: { height: 'auto', minHeight: 60, paddingHorizontal: 15 },
  sectionArrow: { marginRight: 15 },
  sectionBlock: { flex: 1 },
  sectionTitle: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20, color: Colors.black_text },
  categories: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  categoriesText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 13, color: Colors.appColor },
  localityBar: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingTop: 10,
    paddingBottom: 5,
    paddingHorizontal: 20,
  },
  localityArrow: { marginRight: 20 },
  localityField: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    fontFamily: FONT_STYLE.INTER_REGULAR,
    fontSize: 18,
    color: Colors.black_text,
  },
  localitySearch: { marginLeft: 20 },
  localityIcon: { width: 18, height: 18 },
  searchingIn: { flexShrink: 0, fontFamily: FONT_STYLE.INTER_BOLD },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    marginHorizontal: 5,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 8,
    backgroundColor: Colors.text_color_grey,
  },
  chipText: { flexShrink: 1, color: Colors.white },
  chipIcon: { flexShrink: 0 },
  logo: {
    width: 35,
    height: 35,
    marginLeft: 10,
    marginTop: 2,
    borderRadius: 17.5,
    borderWidth: 1,
    borderColor: Colors.secondary,
  },
  searchBox: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: 10 },
  searchBoxText: { flex: 1, fontSize: 13, color: Colors.black },
})
