import { FontDisplay, useFonts } from 'expo-font'
import { isBrowser } from '../platform/phoneOs'

const fontSource = (uri: number) => (isBrowser ? { uri, display: FontDisplay.SWAP } : uri)

/**
 * Loads the families of `FONT_STYLE`. True also when they can't be loaded: the app then uses the phone's own letters, as
 * a browser does until they have come.
 */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts({
    'Gilroy-Light': fontSource(require('@expo-google-fonts/figtree/300Light/Figtree_300Light.ttf')),
    'Gilroy-Regular': fontSource(require('@expo-google-fonts/figtree/400Regular/Figtree_400Regular.ttf')),
    'Gilroy-Medium': fontSource(require('@expo-google-fonts/figtree/500Medium/Figtree_500Medium.ttf')),
    'Gilroy-SemiBold': fontSource(require('@expo-google-fonts/figtree/600SemiBold/Figtree_600SemiBold.ttf')),
    'Gilroy-Bold': fontSource(require('@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf')),
  })
  return isBrowser || loaded || error !== null
}
