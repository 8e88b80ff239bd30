import { useEffect, useState } from 'react'
import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { showFailure } from '../../platform/toasts'
import { isTruecallerUsable, signInWithTruecaller } from '../../platform/truecaller'
import type { TruecallerAnswer } from '../../platform/truecaller.types'
import type { SignInReply } from '../../records/user'
import {
  fbLoginSuccessEvent,
  fbTruecallerFailureEvent,
  fbTruecallerSuccessEvent,
} from '../../services/analytics/analyticsEvents'
import { API_CALL_TYPE, GET_TRUECALLER_OAUTH_CHECK_API } from '../../services/api/ApiUrls'
import { toFormData } from '../../services/api/fetchReply'
import { sha256Hex } from '../../services/api/hashing'
import { makeApiCall } from '../../services/api/makeApiCall'
import { removeCountryCode } from '../../services/texts/commonUtils'
import { completeOneTapSignIn, reportCustomer } from './signInCompletion'
import type { SignInPage } from './useSignInPage'

const FAILED = 'Truecaller Authentication Failed. Try logging in with your phone number.'

/** Offers Truecaller where it is installed, and tries it once by itself. */
export function useTruecallerSignIn(page: SignInPage) {
  const [isOffered, setIsOffered] = useState(false)

  useEffect(() => {
    let ownTry: ReturnType<typeof setTimeout> | undefined
    void isTruecallerUsable().then(usable => {
      if (!usable || !page.isOpen()) return
      setIsOffered(true)
      ownTry = setTimeout(() => void signIn(page, true), 500)
    })
    return () => clearTimeout(ownTry)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return { isOffered, signIn: () => signIn(page, false) }
}

/** Nobody has asked for a silent try, so it fails without a word. */
async function signIn(page: SignInPage, silent: boolean) {
  const answer: TruecallerAnswer = await signInWithTruecaller().catch(() => ({}))
  if (!page.isOpen()) return
  if (answer.authorizationCode) return checkCode(page, answer)
  if (!answer.error || silent || answer.error === 'ERROR_TYPE_USER_DENIED') return
  fbTruecallerFailureEvent()
  page.showProblem(FAILED)
}

function checkCode(page: SignInPage, { authorizationCode = '', codeVerifier = '' }: TruecallerAnswer) {
  const salt = buildSetting('truecaller_salt_key')
  const client = buildSetting('clientID')
  if (!salt || !client) return
  const form = toFormData({
    businessId: BusinessData.PARENT_ID,
    client_id: client,
    authorization_code: authorizationCode,
    code_verifier: codeVerifier,
  })

  function onReply({ status, rows, msg, message }: SignInReply) {
    page.setLoading(false)
    if (!page.isOpen()) return
    if (status === 0) fbTruecallerFailureEvent()
    if (status !== 1 || !rows) return showFailure(status === 0 ? msg || message : undefined)
    reportCustomer(rows, removeCountryCode(rows.mobileNo))
    fbLoginSuccessEvent()
    fbTruecallerSuccessEvent()
    void completeOneTapSignIn(rows, page.nextRoute)
  }
  function onFailure() {
    page.setLoading(false)
    if (page.isOpen()) showFailure()
  }
  page.setLoading(true)
  const address = GET_TRUECALLER_OAUTH_CHECK_API()
  const headers = { Token: sha256Hex(client + salt) }
  void makeApiCall(API_CALL_TYPE.POST_CALL, address, onReply, onFailure, form, undefined, headers)
}
