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
  /** Names the place in crash reports. */
  place: string
  /** Stands in for what can't be drawn; without it the place stays empty. */
  fallback?: (retry: () => void) => ReactNode
  onFailure?: () => void
  children?: ReactNode
}

/** What can't be drawn costs its own place only, and not the whole app. */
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

/** The layout of every screen in the stack. */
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

/** The layout of every tab: the way back is the bar below. */
export const tabErrorBoundary = ({ route: { name }, children }: LayoutProps) => (
  <ErrorBoundary place={`Tab ${name}`} fallback={retry => <ErrorView show onRetry={retry} />}>
    {children}
  </ErrorBoundary>
)

/** Opens the home screen if there is no screen below. Without an outlet that would be empty: the splash finds one. */
export function goBackOrHome(name?: string) {
  if (NavigationService.getNavigator()?.canGoBack()) return NavigationService.goBack()
  const canShowHome = getAppState().currentStoreData && name !== Screens.HomeScreen
  NavigationService.navigateAndReset(canShowHome ? Screens.HomeScreen : Screens.SplashScreen)
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } })
