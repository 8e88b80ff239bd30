/*
 * Stacks the loading, error and empty states in one column, with no state or calls of its own.
 * States that cover a screen are put into a frame of a phone's height; skeletons that fill only a
 * part of a screen stand under a plain title. The second error has showLoader set as well, which
 * shows a retry in progress over an earlier failure.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { LoadingSkeleton } from '../../App/Components/states/LoadingSkeleton'
import { ScreenStateOverlay } from '../../App/Components/states/ScreenStateOverlay'
import { Colors } from '../../App/theme/Colors'

/** Shows how screens look while loading, after an error, and without content. */
export const StatesPage = () => (
  <View style={styles.page}>
    <Screen title="Error">
      <ScreenStateOverlay showErrorView errorViewMessage="Request failed with status code 500" />
    </Screen>
    <Screen title="No connection, loading again">
      <ScreenStateOverlay showErrorView errorViewMessage="Network Error" showLoader />
    </Screen>
    <Screen title="Empty">
      <ScreenStateOverlay showEmptyFeedView emptyFeedViewMessage="Menu is empty!" />
    </Screen>
    <Screen title="Loader">
      <ScreenStateOverlay showLoader />
    </Screen>
    <Screen title="Feed loading">
      <ScreenStateOverlay showExploreTabShimmerScreen />
    </Screen>
    <Part title="Cart loading">
      <LoadingSkeleton type="cart" />
    </Part>
    <Part title="Offers loading">
      <LoadingSkeleton type="promo" />
    </Part>
    <Part title="Pack loading">
      <LoadingSkeleton type="pack" />
    </Part>
  </View>
)

/**
 * Leaves the height to the skeleton, unlike Screen, which fixes it.
 */
const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <AppText style={styles.title}>{title}</AppText>
    {children}
  </View>
)

/** As high as a phone's screen, with space for the header */
const Screen = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.screen}>
    <View style={styles.header}>
      <AppText>{title}</AppText>
    </View>
    {children}
  </View>
)

/**
 * The fixed height gives the overlays a bounded space although the page itself scrolls: 800 less
 * the header's 100 leaves 700 for the content.
 */
const styles = StyleSheet.create({
  page: { gap: 20, backgroundColor: Colors.homeBg },
  title: { padding: 10, fontSize: 12, color: Colors.grey3 },
  screen: { height: 800, backgroundColor: Colors.white },
  header: { height: 100, padding: 15, justifyContent: 'flex-end', backgroundColor: Colors.appColorFade },
})
