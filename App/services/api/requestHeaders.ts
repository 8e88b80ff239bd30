import { BusinessData } from '../../config/brand'
import { packageManifest } from '../../config/packageManifest'
import { Config } from '../../config/serviceUrls'
import { deviceInfo } from '../../platform/deviceInfo'
import { phoneOs } from '../../platform/phoneOs'
import { getUserData } from '../storage/storageHelpers'
import { isUrlOf } from './isUrlOf'

const servers = [
  Config.API_URL,
  Config.STATIC_FEED_API_URL,
  Config.STATIC_HOME_FEED_API_URL,
  Config.BASE_CRM_URL,
  Config.BASE_SOCKET_URL,
]

function userAgent(): string {
  const { appVersion, model, systemName, systemVersion } = deviceInfo()
  const app = `${BusinessData.NAME}-${phoneOs()}-${appVersion}(${packageManifest.version})`
  return `${app}-${model}-${systemName}:${systemVersion}`
}

/** For requests that must not identify the customer */
export const minimalHeaders = () => new Headers({ accept: 'application/json', 'user-agent': userAgent() })

/** Adds the customer's token only for the server's own hosts: some images and animations are on others. */
export async function fullHeaders(url: string): Promise<Headers> {
  const headers = minimalHeaders()
  if (!isUrlOf(servers, url)) return headers
  const user = await getUserData()
  headers.set('token', String(user?.token ?? ''))
  return headers
}
