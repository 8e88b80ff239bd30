import { Config } from '../config/serviceUrls'
import { recordRequestResult } from './connection'
import type { SendRequest } from './sendRequest.types'

// Not `fetch`: on phones Expo puts its own in place, which refuses a form that holds a picture of the phone.
export const sendRequest: SendRequest = (method, address, headers, body) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    const note = (lostBecause?: string) => address.startsWith(Config.API_URL) && recordRequestResult(lostBecause)
    request.open(method, address)
    headers.forEach((value, name) => request.setRequestHeader(name, value))
    request.onload = () => {
      note()
      resolve({ status: request.status, text: request.responseText })
    }
    request.onerror = error => {
      // Of a lost request React Native hands over the phone's reason in place of an answer.
      note(request.responseText)
      reject(error)
    }
    request.ontimeout = reject
    request.onabort = reject
    request.send(body)
  })
