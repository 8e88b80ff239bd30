import { useEffect, useState } from 'react'
import { Animated, RefreshControl, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { HomeHeader } from '../../Components/feed/HomeHeader'
import { HtmlText } from '../../Components/HtmlText'
import { PackList } from '../../Components/packs/PackList'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { Loader } from '../../Components/states/Loader'
import { LoadFailure } from '../../Components/states/LoadFailure'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { useSlidingHeader } from '../../Components/toolbar/useSlidingHeader'
import { ViewCartBar } from '../../Components/ViewCartBar'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import { SCREEN_VUZEZU_LOCKER_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { packsToOffer } from '../../services/packs/packRules'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { PacksHeader } from './PacksHeader'
import { type PacksTab, usePacks } from './packsLoading'

type VuzezuLockerScreenProps = Partial<Pick<ScreenProps<'VuzezuLockerScreen'>, 'route'>>

/** Shows prepaid packs, on offer and bought: as a tab of the home screen, or as a page opened from the account. */
export function VuzezuLockerScreen({ route }: VuzezuLockerScreenProps) {
  const isPage = Boolean(route?.params?.showBackPress)
  const state = usePacks(isPage)
  const { tab, configuration = {}, waitsFor } = state
  const hasAddedPacks = useAppState(({ addedPacks }) => addedPacks.length > 0)
  const [showsTerms, setShowsTerms] = useState(false)
  const { isShown, offset, onScrolledTo } = useSlidingHeader({ showAfterOffset: 150 })
  useEffect(() => void trackOutletScreen(SCREEN_VUZEZU_LOCKER_SCRN), [])

  if (waitsFor === 'screen')
    return (
      <View style={styles.screen}>{isPage ? <Loader show /> : <ScreenStateOverlay showExploreTabShimmerScreen />}</View>
    )
  const title = isValidVal(configuration.name) ? configuration.name : 'Packages'
  const showTerms = () => setShowsTerms(true)
  const onBackPress = isPage ? () => NavigationService.goBack() : undefined
  return (
    <View style={styles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        refreshControl={<RefreshControl refreshing={waitsFor === 'refresh'} onRefresh={state.refresh} />}
        onScroll={({ nativeEvent }) => onScrolledTo(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
      >
        <PacksHeader title={title} configuration={configuration} onBackPress={onBackPress} showTerms={showTerms} />
        <TabSwitch selected={tab} onSelect={state.select} />
        <Packs {...state} />
      </ScrollView>
      {isShown && (
        <Animated.View style={[styles.header, { transform: [{ translateY: offset }] }]}>
          {isPage ? (
            <View style={[Helpers.elevatedCard, styles.bar]}>
              <Toolbar
                type="vidure vevova"
                toolbarTitle={title}
                onBackPress={onBackPress}
                showTc={isValidVal(configuration.steps)}
                onClick={showTerms}
              />
            </View>
          ) : (
            <HomeHeader scrollAnimation lightTheme={lightAppColor} />
          )}
        </Animated.View>
      )}
      {tab === '1' && hasAddedPacks && (
        <View style={styles.cart}>
          <ViewCartBar vuzezuLocker goToCart={() => NavigationService.navigate(Screens.VuzezuLockerCart)} />
        </View>
      )}
      <Terms isOpen={showsTerms} html={configuration.steps} onClose={() => setShowsTerms(false)} />
    </View>
  )
}

const tabs: [PacksTab, string][] = [
  ['1', 'Explore Packs'],
  ['2', 'My Packs'],
]

const TabSwitch = ({ selected, onSelect }: { selected: PacksTab; onSelect: (tab: PacksTab) => void }) => (
  <View role="tablist" style={styles.tabs}>
    {tabs.map(([key, label]) => (
      <PressableOpacity
        key={key}
        role="tab"
        aria-selected={key === selected}
        onPress={() => key !== selected && onSelect(key)}
        style={[styles.tab, key === selected && styles.selectedTab]}
      >
        <AppText style={[styles.tabText, key === selected && styles.selectedText]}>{label}</AppText>
      </PressableOpacity>
    ))}
  </View>
)

function Packs({ tab, packs, configuration, waitsFor, retry }: ReturnType<typeof usePacks>) {
  const owned = useAppState(state => state.purchasedPacksResponse.itemDetails)
  if (waitsFor === 'tab')
    return (
      <View style={styles.waiting}>
        <Loader show />
      </View>
    )
  if (!packs) return <LoadFailure onRetry={retry} />
  const shown = tab === '2' ? packs : packsToOffer(packs, owned)
  if (!shown.length) return <NoPacks tab={tab} />
  return <PackList source="packs_tab" packsData={shown} selectedTab={tab} headerData={configuration} />
}

const NoPacks = ({ tab }: { tab: PacksTab }) => (
  <View style={styles.nothing}>
    <Image source={Images.no_purchased_packs} contentFit="contain" style={styles.nothingImage} />
    <AppText style={styles.nothingTitle}>{tab === '2' ? 'No Packs Purchased Yet!' : 'No Available Packs!'}</AppText>
    {tab === '2' && <AppText style={styles.nothingText}>{'Start exploring & save big \non your next order'}</AppText>}
  </View>
)

function Terms({ isOpen, html, onClose }: { isOpen: boolean; html?: string; onClose: () => void }) {
  const { height } = useWindowDimensions()
  return (
    <TitledBottomSheet
      showSheet={isOpen}
      title="Terms & Conditions"
      whiteHeader
      showBackPress
      onBottomSheetClose={onClose}
    >
      <ScrollView style={{ maxHeight: height / 2 + 100 }} contentContainerStyle={styles.terms}>
        <HtmlText html={html ?? ''} style={styles.termsText} />
      </ScrollView>
    </TitledBottomSheet>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.home_bg_v2 },
  content: { paddingBottom: 100 },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
  bar: { borderBottomLeftRadius: 20, borderBottomRightRadius: 20, backgroundColor: Colors.white },
  cart: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  tabs: {
    flexDirection: 'row',
    margin: 15,
    marginBottom: 10,
    padding: 4,
    borderRadius: 14,
    backgroundColor: Colors.white,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.transparent,
    borderRadius: 11,
  },
  selectedTab: { borderColor: Colors.ctaColor },
  tabText: { fontSize: 14, color: Colors.grey2 },
  selectedText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.ctaColor },
  waiting: { height: 200 },
  nothing: { alignItems: 'center', gap: 8, paddingTop: 40, paddingHorizontal: 30 },
  nothingImage: { width: 200, height: 150, marginBottom: 8 },
  nothingTitle: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  nothingText: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: Colors.grey2 },
  terms: { padding: 18, paddingBottom: 30 },
  termsText: { fontSize: 14, color: Colors.black },
})
