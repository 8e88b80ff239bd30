import { Component, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { reportError } from '../../platform/crashReports'
import { Colors } from '../../theme/Colors'
import { Toolbar } from '../toolbar/Toolbar'
import { ErrorView } from './ErrorView'

type ErrorBoundaryProps = {
  /** Names the failed part in crash reports. */
  place: string
  /** Rendered instead of the children after an error. Without it, nothing is. */
  fallback?: (retry: () => void) => ReactNode
  onFailure?: () => void
  children?: ReactNode
}

/** Keeps an error in one part from taking down the whole app. */
export class ErrorBoundary extends Component<ErrorBoundaryProps> {
  state = { hasFailed: false }
  static getDerivedStateFromError = () => ({ hasFailed: true })
  componentDidCatch(error: unknown) {
    reportError(error, `${this.props.place} could not be drawn`)
    this.props.onFailure?.()
  }
  retry = () => this.setState({ hasFailed: false })
  render() {
    const { fallback, children } = this.props
    return this.state.hasFailed ? fallback?.(this.retry) : children
  }
}

type LayoutProps = { route: { name: string }; children: ReactNode }

/** The navigator puts this around every screen. */
export const screenErrorBoundary = ({ route: { name }, children }: LayoutProps) => (
  <ErrorBoundary
    place={name}
    fallback={retry => (
      <View style={styles.screen}>
        <Toolbar type="normal" onBackPress={() => goBackOrHome(name)} />
        <ErrorView show onRetry={retry} />
      </View>
    )}
  >
    {children}
  </ErrorBoundary>
)

/** The navigator puts this around every tab. The tab bar stays visible, so there is no back button. */
export const tabErrorBoundary = ({ route: { name }, children }: LayoutProps) => (
  <ErrorBoundary place={`Tab ${name}`} fallback={retry => <ErrorView show onRetry={retry} />}>
    {children}
  </ErrorBoundary>
)

/**
 * Opens the home screen if there is no screen below. Without an outlet it would be empty: the splash screen finds one.
 */
export function goBackOrHome(name?: string) {
  if (NavigationService.getNavigator()?.canGoBack()) return NavigationService.goBack()
  const canShowHome = getAppState().currentStoreData && name !== Screens.HomeScreen
  NavigationService.navigateAndReset(canShowHome ? Screens.HomeScreen : Screens.SplashScreen)
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } })
