import { noteExchange } from './connection'
import type { SendRequest } from './sendRequest.types'

// Not `fetch`: on phones Expo puts its own in place, which refuses a form that holds a picture of the phone.
export const sendRequest: SendRequest = (method, address, headers, body) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open(method, address)
    headers.forEach((value, name) => request.setRequestHeader(name, value))
    request.onload = () => {
      noteExchange(true)
      resolve({ status: request.status, text: request.responseText })
    }
    request.onerror = error => {
      noteExchange(false)
      reject(error)
    }
    request.ontimeout = reject
    request.onabort = reject
    request.send(body)
  })
