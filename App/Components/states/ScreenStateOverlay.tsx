import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { EmptyFeedView } from './EmptyFeedView'
import { ErrorView } from './ErrorView'
import { ExploreTabShimmerScreen } from './ExploreTabShimmerScreen'
import { Loader } from './Loader'

type ScreenStateOverlayProps = {
  showExploreTabShimmerScreen?: unknown
  showErrorView?: unknown
  onErrorViewRetry?: () => void
  errorViewMessage?: string
  showEmptyFeedView?: unknown
  emptyFeedViewMessage?: string
  showLoader?: unknown
  children?: ReactNode
}

/** Shows each state whose flag is set, later ones above earlier ones. The screen's header stays visible. */
export function ScreenStateOverlay(props: ScreenStateOverlayProps) {
  const { showExploreTabShimmerScreen, showErrorView, showEmptyFeedView, showLoader, children } = props
  if (!showExploreTabShimmerScreen && !showErrorView && !showEmptyFeedView && !showLoader) return null
  return (
    <View style={[styles.layer, { top: showExploreTabShimmerScreen ? 120 : 110 }]}>
      <ExploreTabShimmerScreen show={showExploreTabShimmerScreen}>{children}</ExploreTabShimmerScreen>
      <ErrorView show={showErrorView} message={props.errorViewMessage} onRetry={props.onErrorViewRetry} />
      <EmptyFeedView show={showEmptyFeedView} message={props.emptyFeedViewMessage}>
        {children}
      </EmptyFeedView>
      <Loader show={showLoader} />
    </View>
  )
}

// Presses beside the visible parts reach the screen.
const styles = StyleSheet.create({
  layer: { position: 'absolute', bottom: 0, width: '100%', pointerEvents: 'box-none' },
})
