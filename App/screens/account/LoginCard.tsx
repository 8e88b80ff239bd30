import { useRef, useState } from 'react'
import { Pressable, StyleSheet, type TextInput, useWindowDimensions, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { AppTextInput } from '../../Components/inputs/AppTextInput'
import { InputStyles } from '../../Components/inputs/InputStyles'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import type { useTruecallerSignIn } from './truecallerSignIn'
import type { usePhoneSignIn } from './usePhoneSignIn'
import type { useWhatsappSignIn } from './whatsappSignIn'

type LoginCardProps = {
  phone: ReturnType<typeof usePhoneSignIn>
  truecaller: ReturnType<typeof useTruecallerSignIn>
  whatsapp: ReturnType<typeof useWhatsappSignIn>
}

export function LoginCard({ phone, truecaller, whatsapp }: LoginCardProps) {
  const { debounce } = useDebounce()
  const narrow = useWindowDimensions().width <= 370
  const sendCode = () => debounce(phone.sendCode)
  const openTruecaller = () => debounce(truecaller.signIn)
  const openWhatsapp = () => debounce(whatsapp.openChat)
  return (
    <View style={styles.card}>
      <Heading style={[styles.title, narrow && styles.narrowTitle]}>Sign in to your account</Heading>
      <AppText style={[styles.hint, narrow && styles.narrowHint]}>
        We'll send you a verification code to help us keep your account safe.
      </AppText>
      <NumberRow phone={phone} onSubmit={sendCode} />
      <CtaButton type="login" text="Send OTP" onPress={sendCode} />
      {truecaller.isOffered && whatsapp.isOffered && (
        <>
          <LabelledDivider text="Or login with" fontSize={16} />
          <View style={styles.tiles}>
            <ServiceTile name="Truecaller" logo={Images.truecaller_logo} width={80} onPress={openTruecaller} />
            <ServiceTile name="WhatsApp" logo={Images.whatsapp_ic_new} width={84.5} onPress={openWhatsapp} />
          </View>
        </>
      )}
      {truecaller.isOffered !== whatsapp.isOffered && (
        <>
          <LabelledDivider text="Or" fontSize={18} />
          <CtaButton
            text="Continue with"
            isTruecallerCta={truecaller.isOffered}
            isWhatsappCta={whatsapp.isOffered}
            onPress={truecaller.isOffered ? openTruecaller : openWhatsapp}
          />
        </>
      )}
    </View>
  )
}

function NumberRow({ phone, onSubmit }: Pick<LoginCardProps, 'phone'> & { onSubmit: () => void }) {
  const field = useRef<TextInput>(null)
  const isIphone = phoneOs() === 'ios'
  // On Android the first tap offers the phone's own numbers, before the keyboard opens.
  const [isUnlocked, setIsUnlocked] = useState(isIphone || isBrowser)

  async function focusField() {
    if (!isUnlocked) {
      setIsUnlocked(true)
      const hintDelay = new Promise(resolve => setTimeout(resolve, 200))
      const isPicked = await Promise.race([phone.offerOwnNumbers(), hintDelay])
      if (isPicked) return
    }
    field.current?.focus()
  }
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={focusField} style={styles.numberRow}>
      <AppText style={styles.countryCode}>+91</AppText>
      <AppTextInput
        ref={field}
        value={phone.phone}
        onChangeText={phone.changePhone}
        onSubmitEditing={onSubmit}
        editable={isUnlocked}
        autoFocus={isIphone}
        keyboardType="number-pad"
        textContentType="telephoneNumber"
        autoComplete="tel"
        placeholder="Enter Phone number"
        placeholderTextColor={Colors.grey3}
        accessibilityLabel="Phone number"
        style={[InputStyles.loginTextBg, styles.field, !isUnlocked && styles.untouchable]}
      />
    </Pressable>
  )
}

const LabelledDivider = ({ text, fontSize }: { text: string; fontSize: number }) => (
  <View style={styles.dividerRow}>
    <View style={styles.dividerLine} />
    <AppText style={{ fontSize, color: Colors.grey2 }}>{text}</AppText>
    <View style={styles.dividerLine} />
  </View>
)

type ServiceTileProps = { name: string; logo: number; width: number; onPress: () => void }

const ServiceTile = ({ name, logo, width, onPress }: ServiceTileProps) => (
  <PressableOpacity accessibilityLabel={`Login with ${name}`} onPress={onPress} style={styles.tile}>
    <Image source={logo} contentFit="contain" style={{ width, height: 20 }} />
  </PressableOpacity>
)

const styles = StyleSheet.create({
  card: {
    padding: 20,
    borderRadius: 20,
    backgroundColor: Colors.translucentWhiteXL,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.25)',
  },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 25, textAlign: 'center', color: Colors.blackText },
  narrowTitle: { fontSize: 21 },
  hint: { marginTop: 8, fontSize: 15, lineHeight: 21, textAlign: 'center', color: Colors.grey2 },
  narrowHint: { fontSize: 13, lineHeight: 18 },
  numberRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginVertical: 20,
    paddingVertical: 5,
    paddingHorizontal: 18,
    borderRadius: 18,
    backgroundColor: Colors.white,
  },
  countryCode: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  field: { flex: 1, minWidth: 0, outlineWidth: 0 },
  untouchable: { pointerEvents: 'none' },
  dividerRow: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 16 },
  dividerLine: { flex: 1, height: 1, backgroundColor: Colors.separator },
  tiles: { flexDirection: 'row', gap: 12 },
  tile: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: 13,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.appColor,
  },
})
