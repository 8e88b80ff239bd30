import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { BackButton } from '../../Components/buttons/BackButton'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { FONT_STYLE } from '../../config/brand'
import { UPDATE_ACCOUNT_DELETE_OTP } from '../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../core/AppContext'
import { Image } from '../../platform/Image'
import { showFailure, showToast } from '../../platform/toasts'
import type { ServerReply } from '../../records/readers'
import { refusalReason } from '../../services/api/refusalReason'
import { logoutAndReset } from '../../services/session/logoutAndReset'
import { useBusy } from '../../services/timing/useBusy'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { confirmDeletion, requestDeletion } from './accountDeletion'
import { OtpInput } from './OtpInput'
import { FormPage } from './FormPage'

const RESEND_DELAY_MS = 30_000

export function AccountDeletionOTPScreen() {
  const { code, setCode, loading, canResend, confirm, resend } = useDeletionCode()
  return (
    <View style={styles.screen}>
      <FormPage contentStyle={styles.content}>
        <BackButton style={styles.back}>
          <Image source={Images.arrow_back} style={styles.arrow} />
        </BackButton>
        <Heading style={styles.title}>Verify your phone number</Heading>
        <AppText style={styles.hint}>Enter your OTP code here</AppText>
        <OtpInput code={code} onChange={setCode} />
        <View style={styles.buttonShadow}>
          <CtaButton text="Continue" onClick={confirm} />
        </View>
        {canResend && (
          <View style={styles.resend}>
            <AppText style={styles.resendQuestion}>Didn’t you receive any code?</AppText>
            <PressableOpacity onPress={resend} hitSlop={10}>
              <AppText style={styles.link}>Resend new code</AppText>
            </PressableOpacity>
          </View>
        )}
      </FormPage>
      <ScreenStateOverlay showLoader={loading} />
    </View>
  )
}

function useDeletionCode() {
  const [code, setCode] = useState('')
  const { isBusy: loading, runIfIdle } = useBusy()
  const [canResend, setCanResend] = useState(false)

  useEffect(() => {
    const resendTimer = setTimeout(() => setCanResend(true), RESEND_DELAY_MS)
    return () => clearTimeout(resendTimer)
  }, [])

  const pushedCode = useAppState(state => state.accountDeleteOtp)
  useEffect(() => {
    if (pushedCode?.length !== 6) return
    setCode(pushedCode)
    dispatchAction({ type: UPDATE_ACCOUNT_DELETE_OTP, accountDeleteOtp: null })
  }, [pushedCode])

  const send = (request: () => Promise<ServerReply | undefined>) =>
    runIfIdle(async () => {
      const reply = await request()
      if (!reply) showFailure()
      return reply
    })
  async function confirm() {
    if (!code) return showToast('Please enter OTP')
    const reply = await send(() => confirmDeletion(code))
    if (reply?.status === 0) {
      setCanResend(true)
      showToast(refusalReason(reply))
    }
    if (reply?.status !== 1) return
    showToast('Account Deletion Initiated')
    await logoutAndReset({ shortForm: true, loginParams: { nextRoute: 'current location' } })
  }
  const resend = async () => showToast((await send(requestDeletion))?.msg)
  return { code, setCode, loading, canResend, confirm, resend }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { padding: 20 },
  back: { alignSelf: 'flex-start' },
  arrow: { width: 25, height: 25 },
  title: { marginTop: 25, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 28 },
  hint: { marginTop: 10, marginBottom: 30, fontSize: 16, color: Colors.gray_text },
  buttonShadow: { marginTop: 35, borderRadius: 12, boxShadow: '0 3px 8px rgba(0, 0, 0, 0.2)' },
  resend: { marginTop: 30, alignItems: 'center', gap: 8 },
  resendQuestion: { fontSize: 15, color: Colors.text_color_grey },
  link: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16, color: Colors.red1 },
})
