/*
 * Starts a small browser app that shows one page of components, chosen by the show parameter, or a
 * list of links if the name is missing or unknown. The choice is made once, while the module
 * loads. Kit then supplies what the pages rely on: safe area, app state, fonts and a host for
 * overlays.
 */
import { registerRootComponent } from 'expo'
import { type ComponentType, useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { AppText } from '../../App/Components/AppText'
import { PressableOpacity } from '../../App/Components/PressableOpacity'
import { OverlayHost } from '../../App/Components/sheets/OverlayHost'
import { AppContextProvider } from '../../App/core/AppContext'
import { useAppFonts } from '../../App/shell/fonts'
import { Colors } from '../../App/theme/Colors'
import { BarsPage } from './BarsPage'
import { ButtonsPage } from './ButtonsPage'
import { ChoicesPage } from './ChoicesPage'
import { FeedPage } from './FeedPage'
import { ItemCardsPage } from './ItemCardsPage'
import { ImagesPage } from './ImagesPage'
import { SheetsPage } from './SheetsPage'
import { StatesPage } from './StatesPage'

/**
 * The key is both the URL value and the label in the list of links, which follows the order given
 * here.
 */
const pages = new Map<string, ComponentType>([
  ['bars', BarsPage],
  ['buttons', ButtonsPage],
  ['cards', ItemCardsPage],
  ['choices', ChoicesPage],
  ['feed', FeedPage],
  ['images', ImagesPage],
  ['sheets', SheetsPage],
  ['states', StatesPage],
])

/** The page is chosen in the URL: /?show=states */
const Page = pages.get(new URLSearchParams(location.search).get('show') ?? '') ?? Contents

/**
 * A function declaration, so that it can already be used as the fallback above.
 */
function Contents() {
  // Loads the document anew, which is needed because Page is not chosen again later. It also
  // starts each page with fresh app state.
  return [...pages.keys()].map(name => (
    <PressableOpacity key={name} role="link" style={styles.link} onPress={() => location.assign(`/?show=${name}`)}>
      <AppText style={styles.name}>{name}</AppText>
    </PressableOpacity>
  ))
}

function Kit() {
  const fontsLoaded = useAppFonts()
  // Remove the page's splash image, which covers everything until the app starts.
  useEffect(() => document.getElementById('brand')?.remove(), [])
  // The page is mounted only once the fonts are loaded, so its first dispatches wait until then
  // too. OverlayHost comes after the ScrollView to lie above it and not scroll with it.
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <AppContextProvider>
        <View style={styles.page}>
          <ScrollView>{fontsLoaded && <Page />}</ScrollView>
          <OverlayHost />
        </View>
      </AppContextProvider>
    </SafeAreaProvider>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  link: { padding: 15, borderBottomWidth: 1, borderBottomColor: Colors.separator_color },
  name: { fontSize: 16 },
})

registerRootComponent(Kit)
