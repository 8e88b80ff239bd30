import { useEffect, useState } from 'react'
import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { showFailure } from '../../platform/toasts'
import { isTruecallerUsable, signInWithTruecaller } from '../../platform/truecaller'
import type { TruecallerResult } from '../../platform/truecaller.types'
import { type SignInReply, signedInCustomer } from '../../records/user'
import {
  fbLoginSuccessEvent,
  fbTruecallerFailureEvent,
  fbTruecallerSuccessEvent,
} from '../../services/analytics/analyticsEvents'
import { GET_TRUECALLER_OAUTH_CHECK_API } from '../../services/api/ApiUrls'
import { fetchReply, REQUEST_TIMEOUT_MS, toFormData } from '../../services/api/fetchReply'
import { sha256Hex } from '../../services/api/hashing'
import { removeCountryCode } from '../../services/texts/commonUtils'
import { showNoReply } from './phoneSignIn'
import { completeOneTapSignIn, reportCustomer } from './signInCompletion'
import type { SignInPage } from './useSignInPage'

const FAILURE_TEXT = 'Truecaller Authentication Failed. Try logging in with your phone number.'

/** Tries Truecaller once by itself if it is installed. */
export function useTruecallerSignIn(page: SignInPage) {
  const [isOffered, setIsOffered] = useState(false)

  useEffect(() => {
    let autoSignInTimer: ReturnType<typeof setTimeout> | undefined
    void isTruecallerUsable().then(isUsable => {
      if (!isUsable || !page.isOpen()) return
      setIsOffered(true)
      autoSignInTimer = setTimeout(() => void signIn(page, true), 500)
    })
    return () => clearTimeout(autoSignInTimer)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return { isOffered, signIn: () => signIn(page, false) }
}

/** `isSilent`: the customer hasn't pressed anything, so no error is shown. */
async function signIn(page: SignInPage, isSilent: boolean) {
  const result: TruecallerResult = await signInWithTruecaller().catch(() => ({}))
  if (!page.isOpen()) return
  if (result.authorizationCode) return exchangeCode(page, result)
  if (!result.error || isSilent || result.error === 'ERROR_TYPE_USER_DENIED') return
  fbTruecallerFailureEvent()
  page.showError(FAILURE_TEXT)
}

async function exchangeCode(page: SignInPage, { authorizationCode = '', codeVerifier = '' }: TruecallerResult) {
  const salt = buildSetting('truecaller_salt_key')
  const clientId = buildSetting('clientID')
  if (!salt || !clientId) return
  const form = toFormData({
    businessId: BusinessData.PARENT_ID,
    client_id: clientId,
    authorization_code: authorizationCode,
    code_verifier: codeVerifier,
  })

  page.setLoading(true)
  const reply = await fetchReply<SignInReply>(GET_TRUECALLER_OAUTH_CHECK_API(), form, REQUEST_TIMEOUT_MS, {
    Token: sha256Hex(clientId + salt),
  })
  page.setLoading(false)
  if (!page.isOpen()) return
  if (!reply) return showNoReply()
  const { status, msg, message } = reply
  if (status === 0) fbTruecallerFailureEvent()
  const customer = signedInCustomer(reply)
  if (status !== 1 || !customer) return showFailure(status === 0 ? msg || message : undefined)
  reportCustomer(customer, removeCountryCode(customer.mobileNo))
  fbLoginSuccessEvent()
  fbTruecallerSuccessEvent()
  await completeOneTapSignIn(customer, page.nextRoute)
}
