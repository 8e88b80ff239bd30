import { serveFolder } from './files'
import { get, type Route } from './router'

const findFontFile = serveFolder('node_modules/@expo-google-fonts/figtree')
const files = { 400: '400Regular/Figtree_400Regular.ttf', 700: '700Bold/Figtree_700Bold.ttf' }

/** The app's typeface, for pages outside the app. */
export const fontFaces = Object.keys(files)
  .map(
    weight => `@font-face { font-family: Figtree; font-weight: ${weight}; src: url(/sandbox/figtree-${weight}.ttf); }`,
  )
  .join('\n  ')

export const fonts: Route[] = Object.entries(files).map(([weight, path]) =>
  get(`sandbox/figtree-${weight}.ttf`, ({ headers }) => findFontFile({ path, headers })),
)
