import { useRef, useState } from 'react'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import { fbSendOtpEvent } from '../../services/analytics/analyticsEvents'
import { requestLoginOtp, typedMobile } from './phoneSignIn'
import type { SignInPage } from './useSignInPage'

/** The number in the field, and the way to the screen that takes its code. */
export function usePhoneSignIn(page: SignInPage, parameters: Routes['LoginScreen']) {
  const [phone, setPhone] = useState('')
  const busy = useRef(false)

  function sendCode(mobile: string) {
    if (!mobile) return showToast('Please enter phone number')
    if (busy.current) return
    const setBusy = (isBusy: boolean) => {
      busy.current = isBusy
      page.setLoading(isBusy)
    }
    setBusy(true)
    requestLoginOtp(
      mobile,
      ({ status, msg }) => {
        setBusy(false)
        if (!page.isOpen()) return
        if (status === 0 || status === 1) showToast(msg)
        if (status !== 1) return
        fbSendOtpEvent()
        const { nextRoute, showHome, source, Mapstore: profiletitle, Cart: cart } = parameters ?? {}
        NavigationService.navigate(Screens.OTPScreen, { mobile, nextRoute, showHome, source, profiletitle, cart })
      },
      () => setBusy(false),
    )
  }

  return {
    phone,
    type: (text: string) => setPhone(typedMobile(text)),
    /** Of the phone's own numbers: nothing is left to type. */
    pick(mobile: string) {
      setPhone(mobile)
      sendCode(mobile)
    },
    sendCode: () => sendCode(phone),
  }
}
