/*
 * Renders the bar for the currently selected outlet in one of two layouts, a fuller one for the
 * menu and a plainer one for elsewhere. HomeHeader reads the outlet from the app state, renders
 * nothing without one, and passes the chosen layout a single change-outlet handler and a single
 * debounce function. Presses that open the outlet selector, the account menu or the search all go
 * through that debounce. The menu's details sheet is opened by local state instead, and a press on
 * the rating goes straight to the caller's handler.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BusinessData, FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { UPDATE_SHOW_LOC_TOOLTIP } from '../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import type { OutletRating } from '../../records/menu'
import type { StoreData } from '../../records/outlet'
import { decimal } from '../../records/readers'
import { outletDeliveryTime } from '../../services/outlets/outletDeliveryTime'
import { openOutletSelector } from '../../services/outlets/outletSelector'
import { openAccountMenu } from '../../services/session/openAccountMenu'
import { isValidVal, joinTexts } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { gradientColors } from '../buttons/ctaLook'
import { Icon } from '../Icon'
import { MarqueeText } from '../MarqueeText'
import { OutletDetailsSheet } from '../outlets/OutletDetailsSheet'
import { PressableOpacity } from '../PressableOpacity'

type HomeHeaderProps = {
  /** For the menu: with the outlet's details, delivery time and rating */
  isMenu?: boolean
  /** Dark texts and icons, for a light background */
  lightTheme?: boolean
  /** Adds a background, for the copy that slides in over a scrolled page */
  scrollAnimation?: boolean
  /**
   * Read by the plain layout only; the menu layout has no search button in the first place.
   */
  hideSearch?: boolean
  /**
   * Read by the menu layout only. With an avg_rating in it, the rating badge takes the place of
   * the account button; otherwise the account button is shown.
   */
  reviewData?: OutletRating
  /**
   * Runs when the rating badge is pressed, so it has no effect while there is no average rating or
   * outside the menu.
   */
  onRatingClick?: () => void
}

/** Shows the current outlet, with buttons to change it, to open the account and to search. */
export function HomeHeader(props: HomeHeaderProps) {
  // Selects just the outlet, so both layouts below can take it as a prop instead of reading the
  // state themselves.
  const outlet = useAppState(state => state.currentStoreData)
  // Must stay above the early return: hooks have to run in the same order on every render, also
  // while there is no outlet yet.
  const { debounce } = useDebounce()
  if (!outlet) return null

  // Used by both layouts, so that changing the outlet has the same two effects wherever it is
  // pressed.
  function changeOutlet() {
    // Stays outside the debounce, so the flag is cleared on every press, whatever the debounce
    // does with the call after it.
    dispatchAction({ type: UPDATE_SHOW_LOC_TOOLTIP, showLocTooltip: false })
    debounce(openOutletSelector)
  }
  // Both candidates are defined at module level, so the component keeps its identity between
  // renders. One created in here would be a new type each time, and React would remount it and
  // lose the state that tells whether the details are open.
  const Header = props.isMenu ? MenuHeader : PlainHeader
  // The spread comes first, so the outlet and the handlers set here can't be overridden by the
  // caller's props.
  return <Header {...props} outlet={outlet} changeOutlet={changeOutlet} debounce={debounce} />
}

/**
 * What both layouts receive. The outlet is never null here, because HomeHeader returns early
 * without one.
 */
type HeaderProps = HomeHeaderProps & {
  outlet: StoreData
  changeOutlet: () => void
  /**
   * The one function from HomeHeader's hook. A layout that called useDebounce itself would have a
   * second debouncer, independent of the one used for changing the outlet.
   */
  debounce: (press: () => unknown) => void
}

/**
 * The menu layout compares the result with an empty text to decide whether to show the place at
 * all; the plain layout shows it in any case.
 */
const localityText = ({ locality, city }: StoreData) => joinTexts(locality, city)

/**
 * Builds the logo, the outlet button and the icons as one row. An outlet's logo is a path appended
 * to the configured image addresses; without one, the app's own bundled logo is used, in a
 * slightly larger size.
 */
function PlainHeader({ outlet, changeOutlet, debounce, lightTheme, scrollAnimation, hideSearch }: HeaderProps) {
  const color = lightTheme ? Colors.blackFade : Colors.white
  const row = (
    <View style={styles.row}>
      {outlet.logo ? (
        <Image
          source={Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + outlet.logo}
          contentFit="contain"
          style={styles.logo}
        />
      ) : (
        <Image source={Images.app_logo_round} style={styles.ownLogo} />
      )}
      <PressableOpacity onPress={changeOutlet} style={styles.outlet}>
        <View style={styles.line}>
          <AppText style={[styles.label, { color: lightTheme ? Colors.grey2 : Colors.separator_color }]}>
            Change Outlet
          </AppText>
          <Arrow lightTheme={lightTheme} />
        </View>
        <HeaderMarquee style={[styles.locality, { color }]}>{localityText(outlet)}</HeaderMarquee>
      </PressableOpacity>
      <ProfileButton lightTheme={lightTheme} debounce={debounce} />
      {!hideSearch && (
        <PressableOpacity
          accessibilityLabel="Search"
          onPress={() => debounce(() => NavigationService.navigate(Screens.Search, { source: 'home' }))}
          style={styles.button}
        >
          <Image
            source={lightTheme ? Images.home_feed_search_dark : Images.home_feed_search}
            style={styles.searchIcon}
          />
        </PressableOpacity>
      )}
    </View>
  )
  // The row is built before this choice, so the fixed header and the copy that slides in can't
  // differ in content, only in background.
  if (!scrollAnimation) return row
  // With stops at 0.5 and 1, the upper half is plain appColor and the blend to the lighter colour
  // fills only the lower half.
  return (
    <LinearGradient
      colors={[Colors.appColor, Colors.gradientCtaColorLight]}
      locations={[0.5, 1]}
      style={styles.floating}
    >
      {row}
    </LinearGradient>
  )
}

/**
 * Splits the outlet's area into two press targets: the name opens the details, the place below it
 * changes the outlet. They are siblings, not nested, so one press can't trigger both.
 */
function MenuHeader({ outlet, changeOutlet, debounce, lightTheme, reviewData, onRatingClick }: HeaderProps) {
  // The sheet is rendered in either case and gets this as showSheet, so it can handle its own
  // opening and closing.
  const [showsDetails, setShowsDetails] = useState(false)
  const color = lightTheme ? Colors.blackFade : Colors.white
  const nameColor = lightTheme ? Colors.black_text : Colors.white
  // A name that isValidVal rejects is replaced by the brand's display name, which then also
  // appears in the accessibility label.
  const name = isValidVal(outlet.name) ? outlet.name : BusinessData.DISPLAY_NAME
  // String() makes the number 1 and the text "1" count alike. With another value, such as 0 or a
  // missing field, the result is false and the clock with its time is left out.
  const deliveryTime = String(outlet.onlineOrdersDelivery) === '1' && outletDeliveryTime(outlet, 'Minutes')
  return (
    <View style={styles.row}>
      <View style={styles.outlet}>
        <PressableOpacity
          accessibilityLabel={`${name}: outlet details`}
          onPress={() => setShowsDetails(true)}
          style={styles.line}
        >
          <HeaderMarquee style={[styles.name, { color: nameColor }]}>{name}</HeaderMarquee>
          <Icon name="info" size={17} color={nameColor} />
        </PressableOpacity>
        <View style={styles.facts}>
          {deliveryTime && (
            <View style={styles.line}>
              <Icon name="clock" size={14} color={color} />
              <AppText style={[styles.fact, { color }]}>{deliveryTime}</AppText>
            </View>
          )}
          {localityText(outlet) !== '' && (
            <PressableOpacity
              accessibilityLabel={`Change Outlet ${localityText(outlet)}`}
              hitSlop={8}
              onPress={changeOutlet}
              style={[styles.line, styles.place]}
            >
              <Icon name="location" size={14} color={color} />
              <HeaderMarquee style={[styles.fact, { color }]}>{localityText(outlet)}</HeaderMarquee>
              <Arrow lightTheme={lightTheme} />
            </PressableOpacity>
          )}
        </View>
      </View>
      {reviewData?.avg_rating ? (
        <RatingBadge rating={reviewData} onPress={onRatingClick} />
      ) : (
        <View style={lightTheme && styles.circle}>
          <ProfileButton lightTheme={lightTheme} debounce={debounce} />
        </View>
      )}
      <OutletDetailsSheet showSheet={showsDetails} onClose={() => setShowsDetails(false)} storeData={outlet} />
    </View>
  )
}

/**
 * Keeps speed, gap and delay the same for the name and the place, so that the moving texts in the
 * header behave alike.
 */
const HeaderMarquee = ({ style, children }: { style: object; children?: string }) => (
  <MarqueeText speed={40} gap={10} delay={100} style={style}>
    {children}
  </MarqueeText>
)

const Arrow = ({ lightTheme }: { lightTheme?: boolean }) => (
  <Image source={lightTheme ? Images.arrow_down_black : Images.arrow_down_gray} style={styles.arrow} />
)

/**
 * Used by both layouts. The button is 40 by 40, so the menu's circle around it, with its radius of
 * 20, comes out exactly round.
 */
const ProfileButton = ({ lightTheme, debounce }: Pick<HeaderProps, 'lightTheme' | 'debounce'>) => (
  <PressableOpacity accessibilityLabel="Account" onPress={() => debounce(openAccountMenu)} style={styles.button}>
    <Image source={lightTheme ? Images.home_feed_user_dark : Images.home_feed_user} style={styles.accountIcon} />
  </PressableOpacity>
)

function RatingBadge({ rating, onPress }: { rating: OutletRating; onPress?: () => void }) {
  // Gives two decimals in every case, so that 4.5 reads "4.50" and 4 reads "4.00".
  const average = decimal(rating.avg_rating).toFixed(2)
  return (
    <PressableOpacity onPress={onPress} style={styles.badge}>
      <LinearGradient colors={gradientColors} style={styles.rating}>
        <AppText style={styles.average}>{average}</AppText>
        <Icon name="star" size={12} color={Colors.white} />
      </LinearGradient>
      <AppText style={styles.count}>{rating.rating_count}</AppText>
      <AppText style={styles.reviews}>Reviews</AppText>
    </PressableOpacity>
  )
}

/**
 * The floating style rounds just the lower corners, as that copy of the header sits against the
 * top edge. The badge needs overflow hidden, or its gradient strip would cover the rounded upper
 * corners.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 15, paddingVertical: 10 },
  floating: { ...Helpers.elevatedCard, borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
  logo: { width: 40, height: 40 },
  ownLogo: { width: 48, height: 48 },
  outlet: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  label: { fontSize: 12 },
  locality: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16 },
  arrow: { width: 10, height: 10 },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  // The account image includes a ring, the search image doesn't: these sizes make the icons look equally large.
  searchIcon: { width: 28, height: 28 },
  accountIcon: { width: 36, height: 36 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  place: { flexShrink: 1 },
  fact: { fontSize: 13 },
  circle: { borderRadius: 20, backgroundColor: Colors.lightGrey },
  badge: {
    ...Helpers.elevatedCard,
    minWidth: 62,
    alignItems: 'center',
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  rating: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingVertical: 4,
    paddingHorizontal: 8,
  },
  average: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, color: Colors.white },
  count: { marginTop: 3, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 12 },
  reviews: { marginBottom: 4, fontSize: 10, color: Colors.gray_text },
})
