import { useFonts } from 'expo-font'

/** Returns true once the families of `FONT_STYLE` are loaded, or if they can't be: texts then use the phone's font. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts({
    'Gilroy-Light': require('@expo-google-fonts/figtree/300Light/Figtree_300Light.ttf'),
    'Gilroy-Regular': require('@expo-google-fonts/figtree/400Regular/Figtree_400Regular.ttf'),
    'Gilroy-Medium': require('@expo-google-fonts/figtree/500Medium/Figtree_500Medium.ttf'),
    'Gilroy-SemiBold': require('@expo-google-fonts/figtree/600SemiBold/Figtree_600SemiBold.ttf'),
    'Gilroy-Bold': require('@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf'),
  })
  return loaded || error !== null
}
