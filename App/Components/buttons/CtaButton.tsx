import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode, Ref } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { GreyImage } from '../../platform/GreyImage'
import { Image } from '../../platform/Image'
import { isValidVal } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { ShimmerBlock } from '../states/ShimmerBlock'
import { Spinner } from '../states/Spinner'
import { type CtaVariant, type CtaLook, ctaLook, ctaStyles, GRADIENT, gradientColors, onBrandColor } from './ctaLook'

type CtaButtonProps = CtaVariant & {
  ref?: Ref<View>
  text?: string
  /** Runs before `onClick`. */
  onPress?: () => void
  onClick?: () => void
  /** Puts the button on a panel for the bottom of the screen. */
  isV2Button?: boolean
  showShimmer?: boolean
  /** Shows the amount and "Pay Securely". */
  isProceedPaymentCta?: boolean
  totalAmt?: string | number
  slashAmount?: string | number
  secondaryCtaText?: string
  secondaryCtaOnClick?: () => void
  isCurrentLocationCta?: boolean
  showCartIcon?: boolean
  showProgress?: boolean
  textFontSize?: number
}

/** With `type` "disable" it looks disabled, but still calls `onClick`. */
export function CtaButton(props: CtaButtonProps) {
  const { debounce } = useDebounce()
  const press = () => {
    props.onPress?.()
    props.onClick?.()
  }
  if (props.showShimmer) return <ShimmerPanel />
  if (props.isProceedPaymentCta) return <PaymentPanel {...props} press={press} />
  const Layout = props.isV2Button ? PanelButton : PlainButton
  return <Layout {...props} press={() => debounce(press)} pressSecondary={() => debounce(props.secondaryCtaOnClick)} />
}

type LayoutProps = CtaButtonProps & { press: () => void }

const ShimmerPanel = () => (
  <View style={ctaStyles.panel}>
    <ShimmerBlock style={styles.shimmer} />
  </View>
)

function PaymentPanel({ totalAmt, slashAmount, press }: LayoutProps) {
  const total = `${rupeeSymbol}${totalAmt}`
  const slashed = isValidVal(slashAmount) && `${rupeeSymbol}${slashAmount}`
  return (
    <View style={[ctaStyles.panel, styles.fill]}>
      <PressableOpacity accessibilityLabel={['Pay Securely', slashed, total].filter(Boolean).join(' ')} onPress={press}>
        <CtaBody look={{ fill: GRADIENT, text: onBrandColor }} style={styles.paymentBody}>
          <AppText style={[styles.text, { color: onBrandColor }]}>Pay Securely</AppText>
          <View style={styles.amounts}>
            {slashed && <AppText style={styles.slashed}>{slashed}</AppText>}
            <AppText style={styles.amount}>{total}</AppText>
          </View>
        </CtaBody>
      </PressableOpacity>
    </View>
  )
}

function PanelButton(props: LayoutProps & { pressSecondary: () => void }) {
  const { text, showProgress, textFontSize: fontSize = 14, secondaryCtaText, press, pressSecondary } = props
  const look = ctaLook(props, true)
  return (
    <View style={ctaStyles.panel}>
      <PressableOpacity ref={props.ref} accessibilityLabel={text} onPress={press}>
        <CtaBody look={look} style={showProgress && styles.loadingBody}>
          {showProgress ? (
            <Spinner size={24} width={2} color={onBrandColor} />
          ) : (
            <AppText style={[styles.text, { fontSize, color: look.text }]}>{text}</AppText>
          )}
        </CtaBody>
      </PressableOpacity>
      {isValidVal(secondaryCtaText) && (
        <PressableOpacity onPress={pressSecondary} style={styles.secondary}>
          <AppText style={[styles.secondaryText, { fontSize }]}>{secondaryCtaText}</AppText>
        </PressableOpacity>
      )}
    </View>
  )
}

function PlainButton(props: LayoutProps) {
  const { text, type, isTruecallerCta, isWhatsappCta, isShareAppCta, textFontSize: fontSize = 14, press } = props
  const look = ctaLook(props)
  const grey = type === 'disable'
  const service = (isTruecallerCta && 'Truecaller') || (isWhatsappCta && 'WhatsApp')
  return (
    <PressableOpacity ref={props.ref} accessibilityLabel={service ? `${text} ${service}` : text} onPress={press}>
      <CtaBody look={look} style={(service || isShareAppCta) && type !== 'outline' && styles.serviceBody}>
        {props.isCurrentLocationCta && (
          <Image source={lightAppColor ? Images.gps_icon_black : Images.gps_icon_white2} style={styles.locationIcon} />
        )}
        <AppText
          style={[styles.text, { fontSize, color: look.text }, props.isCurrentLocationCta && styles.textBesideIcon]}
        >
          {text}
        </AppText>
        {isShareAppCta && <Image source={Images.share_icon} tintColor={look.text} style={styles.shareIcon} />}
        {isTruecallerCta && <GreyImage isGrey={grey} source={Images.truecaller_logo} style={styles.truecaller} />}
        {isWhatsappCta && (
          <GreyImage
            isGrey={grey}
            source={Images.whatsapp_ic_new}
            style={[styles.whatsapp, grey && styles.whatsappGrey]}
          />
        )}
        {props.showCartIcon && <Image source={Images.cart_icon_white} style={styles.cartIcon} />}
        {props.showProgress && (
          <View style={styles.progress}>
            <Spinner size={20} width={2} color={Colors.white} />
          </View>
        )}
      </CtaBody>
    </PressableOpacity>
  )
}

type CtaBodyProps = { look: CtaLook; style?: StyleProp<ViewStyle>; children: ReactNode }

function CtaBody({ look, style, children }: CtaBodyProps) {
  if (look.fill === GRADIENT)
    return (
      <LinearGradient colors={gradientColors} style={[ctaStyles.body, style]}>
        {children}
      </LinearGradient>
    )
  const border = look.border ? { borderWidth: 1, borderColor: look.border } : undefined
  return <View style={[ctaStyles.body, { backgroundColor: look.fill }, border, style]}>{children}</View>
}

const styles = StyleSheet.create({
  shimmer: { width: '100%', height: 40, borderRadius: 12 },
  fill: { flex: 1 },
  text: { flexShrink: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, textAlign: 'center' },
  // Large text must not cover the icon.
  textBesideIcon: { marginHorizontal: 40 },
  // Reversed, so that the order of the texts matches the accessible name, which starts with "Pay Securely".
  paymentBody: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 10,
    paddingHorizontal: 15,
  },
  amounts: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  slashed: {
    fontFamily: FONT_STYLE.INTER_REGULAR,
    fontSize: 14,
    color: lightAppColor ? Colors.text_color_grey : Colors.separator_color,
    textDecorationLine: 'line-through',
  },
  amount: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 14, color: onBrandColor },
  loadingBody: { paddingVertical: 9 },
  secondary: { paddingTop: 5, paddingBottom: 10 },
  secondaryText: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.red1,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
  serviceBody: { paddingVertical: 10, marginBottom: 15 },
  locationIcon: { position: 'absolute', left: 20, width: 24, height: 24 },
  shareIcon: { width: 24, height: 24, marginLeft: 20 },
  truecaller: { width: 80, height: 20, marginLeft: 8 },
  whatsapp: { width: 86.82, height: 20, marginLeft: 10 },
  whatsappGrey: { width: 84.52 },
  cartIcon: { width: 22, height: 22, marginLeft: 10 },
  progress: { marginLeft: 10 },
})
