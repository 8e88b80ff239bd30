import { useEffect, useMemo, useRef, useState } from 'react'
import {
  Animated,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  StyleSheet,
  View,
} from 'react-native'
import { HomeHeader } from '../../../Components/feed/HomeHeader'
import { HomeHeaderSection } from '../../../Components/feed/HomeHeaderSection'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { renderAnchoredScrollView } from '../../../Components/AnchoredScrollView'
import { useSlidingHeader } from '../../../Components/toolbar/useSlidingHeader'
import { lightAppColor, showQuickLinks } from '../../../config/flags'
import { useAppState, useDeferredAppState } from '../../../core/AppContext'
import { LazyImages } from '../../../platform/LazyImages'
import { isBrowser } from '../../../platform/phoneOs'
import type { ReservationRecord } from '../../../records/dineIn'
import type { FeedRow } from '../../../records/feed'
import { isOn } from '../../../records/readers'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import type { ExploreFeedProps } from './exploreFeed.types'
import { type FeedFacts, FeedFactsContext } from './feedFacts'
import { FeedFooter } from './FeedFooter'
import { type KeyedRow, withKeys } from './feedLayout'
import { RowTitle } from './FeedRowParts'
import { FeedRowView } from './FeedRowView'
import { PersonalDataFailure } from './PersonalDataFailure'
import { QuickLinks } from './QuickLinks'
import { RunningOrders } from './RunningOrderCard'
import { createScrollHint } from './scrollHint'
import { UpcomingReservationsCarousel } from './UpcomingReservationsCarousel'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

const TO_TOP_BUTTON_OFFSET = 500
const ROWS_ON_FIRST_SCREEN = 5

/** Shows the home feed: its header, the running orders, the outlet's rows and the footer. */
export function ExploreFeed(props: ExploreFeedProps) {
  const { rows, onRefresh, orderType, checkDineInOptions, isOrderTypeSheetWanted } = props
  const list = useRef<FlatList<KeyedRow>>(null)
  const { onScrolledTo, ...header } = useSlidingHeader()
  const [isFarDown, setIsFarDown] = useState(false)
  const keyedRows = useMemo(() => withKeys(rows), [rows])

  const hasRows = keyedRows.length > 0

  function handleScroll(y: number) {
    onScrolledTo(y)
    setIsFarDown(y > TO_TOP_BUTTON_OFFSET)
  }
  // A new list starts at the top without a scroll event, so hide the sliding header and the button.
  // eslint-disable-next-line react-hooks/exhaustive-deps -- only when the list appears or disappears
  useEffect(() => () => handleScroll(0), [hasRows])

  return (
    <FeedFactsContext value={useFeedFactsValue(props)}>
      {hasRows ? (
        <FlatList
          ref={list}
          data={keyedRows}
          keyExtractor={keyOf}
          renderItem={renderRow}
          // In browsers, the other rows follow at once, below the first screen, so that nothing moves.
          initialNumToRender={isBrowser ? ROWS_ON_FIRST_SCREEN : keyedRows.length}
          maxToRenderPerBatch={2}
          // All rows stay rendered: rendering them while the customer scrolls would drop frames.
          windowSize={100}
          ListHeaderComponent={
            <>
              <HomeHeaderSection
                currentOrderType={orderType}
                checkDineInOptions={checkDineInOptions}
                showSelectOrderTypeBottomSheet={isOrderTypeSheetWanted}
              />
              {props.retryPersonalData && <PersonalDataFailure onRetry={props.retryPersonalData} />}
              <RunningOrders orders={props.runningOrders} />
              <UpcomingReservations titleRow={props.reservationTitleRow} reservations={props.reservations} />
              {showQuickLinks && <QuickLinks />}
            </>
          }
          ListFooterComponent={<FeedFooter canReorder={props.canReorder} />}
          renderScrollComponent={renderAnchoredScrollView}
          refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
          onScroll={({ nativeEvent }: ScrollEvent) => handleScroll(nativeEvent.contentOffset.y)}
          scrollEventThrottle={16}
          overScrollMode="never"
          style={styles.list}
        />
      ) : (
        <HomeHeader lightTheme={lightAppColor} scrollAnimation />
      )}
      {header.isShown && (
        <Animated.View style={[styles.header, { transform: [{ translateY: header.offset }] }]}>
          <HomeHeader lightTheme={lightAppColor} scrollAnimation />
        </Animated.View>
      )}
      {isFarDown && <ToTopButton onPress={() => list.current?.scrollToOffset({ offset: 0 })} />}
    </FeedFactsContext>
  )
}

function UpcomingReservations({
  titleRow,
  reservations,
}: {
  titleRow: FeedRow | null
  reservations: ReservationRecord[]
}) {
  const isAllowed = useAppState(({ currentStoreData: outlet }) => isOn(outlet ? outlet.reservationAllowed : 0))
  if (!isAllowed || !titleRow || !reservations.length) return null
  return (
    <>
      <RowTitle row={titleRow} />
      <UpcomingReservationsCarousel upcomingReservationList={reservations} />
    </>
  )
}

const keyOf = ({ key }: KeyedRow) => key
const renderRow = ({ item, index }: { item: KeyedRow; index: number }) => (
  <LazyImages value={index >= ROWS_ON_FIRST_SCREEN}>
    <FeedRowView row={item.row} />
  </LazyImages>
)

function useFeedFactsValue(props: Omit<FeedFacts, 'playScrollHint'>): FeedFacts {
  const { favouriteItems, stories, showsNewUserBanner, showsLostBanner, isViewAllExpanded, expandViewAll } = props
  const [hint] = useState(createScrollHint)
  useEffect(() => hint.stop, [hint])
  return useMemo(
    () => ({
      favouriteItems,
      stories,
      showsNewUserBanner,
      showsLostBanner,
      isViewAllExpanded,
      expandViewAll,
      playScrollHint: hint.play,
    }),
    [favouriteItems, stories, showsNewUserBanner, showsLostBanner, isViewAllExpanded, expandViewAll, hint],
  )
}

function ToTopButton({ onPress }: { onPress: () => void }) {
  const hasLines = useDeferredAppState(state => state.addedMenuItems.length > 0)
  return (
    <View style={[styles.toTop, { bottom: hasLines ? 80 : 60 }]}>
      <PressableOpacity
        accessibilityLabel="Back to the top"
        onPress={onPress}
        style={[Helpers.elevatedCard, styles.toTopButton]}
      >
        <Icon name="chevron-up" size={20} color={Colors.black_text} />
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.homeBg },
  header: { position: 'absolute', top: 0, width: '100%' },
  toTop: { position: 'absolute', right: 20 },
  toTopButton: {
    width: 35,
    height: 35,
    borderRadius: 17.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
})
