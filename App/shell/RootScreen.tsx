import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { useEffect } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BelowOverlays, OverlayHost } from '../Components/sheets/OverlayHost'
import { AppContextProvider, dispatchAction } from '../core/AppContext'
import { NavigationService } from '../core/NavigationService'
import { rememberPress } from '../platform/blockPresses'
import { DeepLinkManager } from '../services/links/DeepLinkManager'
import { reportTouch } from '../services/timing/customerReturn'
import { Colors } from '../theme/Colors'
import { AppNavigator } from './AppNavigator'

/** Combines the app state, the navigator and everything that is rendered above it. */
export function RootScreen() {
  const { bottom } = useSafeAreaInsets()
  useEffect(() => {
    DeepLinkManager.setDispatch(dispatchAction)
    const timer = setTimeout(() => DeepLinkManager.setNavigationReady(true), 1000)
    return () => clearTimeout(timer)
  }, [])
  return (
    <AppContextProvider>
      <View style={[styles.root, { paddingBottom: bottom }]} onTouchStart={startTouch} onPointerMove={reportTouch}>
        <BelowOverlays>
          <NavigationContainer
            ref={NavigationService.setTopLevelNavigator}
            theme={theme}
            documentTitle={{ enabled: false }}
          >
            <AppNavigator />
          </NavigationContainer>
        </BelowOverlays>
        <OverlayHost />
      </View>
    </AppContextProvider>
  )
}

function startTouch({ nativeEvent }: GestureResponderEvent) {
  rememberPress(nativeEvent.changedTouches[0]!)
  reportTouch()
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.white } }
const styles = StyleSheet.create({ root: { flex: 1, backgroundColor: Colors.white } })
