/** One variable font serves all families. The second file has the rupee sign, and letters that few texts need. */
const files: [url: string, characters: string][] = [
  [
    require('../Assets/Fonts/figtree-latin.woff2'),
    'U+0-FF,U+131,U+152-153,U+2BB-2BC,U+2C6,U+2DA,U+2DC,U+304,U+308,U+329,U+2000-206F,U+20AC,U+2122,U+2191,U+2193,U+2212,U+2215,U+FEFF,U+FFFD',
  ],
  [
    require('../Assets/Fonts/figtree-latin-ext.woff2'),
    'U+100-2BA,U+2BD-2C5,U+2C7-2CC,U+2CE-2D7,U+2DD-2FF,U+1D00-1DBF,U+1E00-1E9F,U+1EF2-1EFF,U+20A0-20AB,U+20AD-20C0,U+2113,U+2C60-2C7F,U+A720-A7FF',
  ],
]
const weights = {
  'Gilroy-Light': 300,
  'Gilroy-Regular': 400,
  'Gilroy-Medium': 500,
  'Gilroy-SemiBold': 600,
  'Gilroy-Bold': 700,
}

// A face with a single weight uses it for every text and ignores the text's own `font-weight`.
const rules = Object.entries(weights).flatMap(([family, weight]) =>
  files.map(
    ([url, characters]) =>
      `@font-face{font-family:${family};font-weight:${weight};font-display:swap;src:url(${url});unicode-range:${characters}}`,
  ),
)
const style = document.createElement('style')
style.textContent = rules.join('')
document.head.append(style)
// Without this the browser would request the font only for the first text.
void document.fonts.load('16px Gilroy-Regular').catch(() => {})

/** Returns true at once: until the font has arrived, texts use the browser's own. */
export const useAppFonts = () => true
