import { StyleSheet } from 'react-native'
import { lightAppColor } from '../../config/flags'
import { Colors } from '../../theme/Colors'

export type CtaVariant = {
  type?: string
  isTruecallerCta?: boolean
  isWhatsappCta?: boolean
  isShareAppCta?: boolean
}
export type CtaLook = { fill?: string; border?: string; text: string }

/** In place of a colour: fill with `gradientColors`. */
export const GRADIENT = 'gradient'
export const gradientColors = [Colors.gradientCtaColorLight, Colors.gradientCtaColorDark] as const

/** For texts and icons on the brand's colour */
export const onBrandColor = lightAppColor ? Colors.black_text : Colors.white
const accentOnWhite = lightAppColor ? Colors.black_text : Colors.appColor

export function ctaLook({ type, isTruecallerCta, isWhatsappCta, isShareAppCta }: CtaVariant, onPanel = false): CtaLook {
  const accent = onPanel ? Colors.appColor : accentOnWhite
  if (type === 'outline') return { fill: Colors.white, border: Colors.appColor, text: accent }
  if (isTruecallerCta || isWhatsappCta || isShareAppCta) {
    const greyed = type === 'disable' && !onPanel
    const text = isShareAppCta ? accent : greyed ? Colors.grey2 : Colors.black_text
    return { border: greyed ? Colors.grey2 : accent, text }
  }
  if (type === 'error') return { fill: Colors.error, text: onBrandColor }
  return { fill: type === 'disable' ? Colors.separator : GRADIENT, text: onBrandColor }
}

export const ctaStyles = StyleSheet.create({
  panel: {
    backgroundColor: Colors.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: Colors.separator_color,
    padding: 15,
    boxShadow: '0 -3px 15px rgba(0, 0, 0, 0.1)',
  },
  body: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: 12,
    borderRadius: 12,
  },
})
