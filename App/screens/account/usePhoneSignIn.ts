import { useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { phoneNumberHint } from '../../platform/phoneHint'
import { showFailure, showToast } from '../../platform/toasts'
import { fbSendOtpEvent } from '../../services/analytics/analyticsEvents'
import { mobileDigits } from '../../services/texts/commonUtils'
import { requestLoginOtp, showNoReply } from './phoneSignIn'
import type { SignInPage } from './useSignInPage'

export function usePhoneSignIn(page: SignInPage, params: Routes['LoginScreen']) {
  const [phone, setPhone] = useState('')
  const isSending = useRef(false)
  const latestPhone = useRef(phone)
  latestPhone.current = phone

  async function sendCode(mobile: string) {
    if (!mobile) return showToast('Please enter phone number')
    if (isSending.current) return
    isSending.current = true
    page.setLoading(true)
    const reply = await requestLoginOtp(mobile)
    isSending.current = false
    page.setLoading(false)
    if (!page.isOpen()) return
    if (!reply) return showNoReply()
    if (reply.status !== 1) return showFailure(reply.status === 0 ? reply.msg : undefined)
    showToast(reply.msg)
    fbSendOtpEvent()
    const { nextRoute, showHome, source, Mapstore: profiletitle, Cart: cart } = params ?? {}
    NavigationService.navigate(Screens.OTPScreen, { mobile, nextRoute, showHome, source, profiletitle, cart })
  }

  /**
   * Lets the customer pick one of the phone's own numbers, and sends the code at once. Returns false if none was
   * picked; may never resolve.
   */
  async function offerOwnNumbers(): Promise<boolean> {
    const hint = await phoneNumberHint().catch(() => null)
    const mobile = mobileDigits(hint)
    if (!mobile || latestPhone.current || !page.isOpen()) return false
    setPhone(mobile)
    void sendCode(mobile)
    return true
  }

  return {
    phone,
    changePhone: (text: string) => setPhone(mobileDigits(text)),
    offerOwnNumbers,
    sendCode: () => sendCode(phone),
  }
}
