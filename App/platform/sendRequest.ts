import { Config } from '../config/serviceUrls'
import { recordRequestResult } from './connection'
import type { SendRequest } from './sendRequest.types'

// Not `fetch`: Expo's own rejects forms with image files.
export const sendRequest: SendRequest = (method, url, headers, body, timeout) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    const recordResult = (failure?: string) => url.startsWith(Config.API_URL) && recordRequestResult(failure)
    request.open(method, url)
    request.timeout = timeout
    headers.forEach((value, name) => request.setRequestHeader(name, value))
    request.onload = () => {
      recordResult()
      resolve({ status: request.status, text: request.responseText })
    }
    request.onerror = request.ontimeout = error => {
      // React Native puts the phone's reason for the failure in the response text.
      recordResult(request.responseText)
      reject(error)
    }
    request.onabort = reject
    request.send(body)
  })
