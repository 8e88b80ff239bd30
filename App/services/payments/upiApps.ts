import type { ImageSource } from 'expo-image'
import { isInstalled } from '../../platform/installedApps'
import { phoneOs } from '../../platform/phoneOs'
import { Images } from '../../theme/Images'

export type UpiApp = {
  name: string
  package_name: string
  /** Opens the app on iPhones, and identifies it among the server's UPI options. */
  scheme: string
  logo: ImageSource
  /** The gateway's name for the app */
  razorpayScheme: string
}

export const VALID_UPI_APPS: UpiApp[] = [
  {
    name: 'Google Pay',
    package_name: 'com.google.android.apps.nbu.paisa.user',
    scheme: 'tez',
    logo: Images.gpay_logo,
    razorpayScheme: 'google_pay',
  },
  {
    name: 'Paytm',
    package_name: 'net.one97.paytm',
    scheme: 'paytmmp',
    logo: Images.paytm_logo,
    razorpayScheme: 'paytm',
  },
  {
    name: 'PhonePe',
    package_name: 'com.phonepe.app',
    scheme: 'phonepe',
    logo: Images.phonepe_logo,
    razorpayScheme: 'phonepe',
  },
  { name: 'BHIM', package_name: 'in.org.npci.upiapp', scheme: 'bhim', logo: Images.bhim_ic, razorpayScheme: 'bhim' },
  {
    name: 'CRED',
    package_name: 'com.dreamplug.androidapp',
    scheme: 'credpay',
    logo: Images.cred_logo,
    razorpayScheme: 'cred',
  },
  {
    name: 'Freecharge',
    package_name: 'com.freecharge.android',
    scheme: 'freecharge',
    logo: Images.freecharge_logo_ic,
    razorpayScheme: 'freecharge',
  },
  {
    name: 'Mobikwik',
    package_name: 'com.mobikwik_new',
    scheme: 'mobikwik',
    logo: Images.mobikwik_ic,
    razorpayScheme: 'mobikwik',
  },
]

export const isUpiAppInstalled = ({ package_name, scheme }: UpiApp): Promise<boolean> =>
  isInstalled({ androidPackage: package_name, iosScheme: scheme })

/** Maps the part of a UPI id after the "@" to the app that made the id. */
const appOfHandle: Record<string, string> = {
  upi: 'BHIM',
  paytm: 'Paytm',
  okaxis: 'Google Pay',
  okhdfcbank: 'Google Pay',
  okicici: 'Google Pay',
  oksbi: 'Google Pay',
  ybl: 'PhonePe',
  ibl: 'PhonePe',
  axl: 'PhonePe',
  axisb: 'CRED',
  yescred: 'CRED',
  freecharge: 'Freecharge',
  ikwik: 'Mobikwik',
}

const handleOf = (upiId?: string | null) => {
  const parts = String(upiId ?? '').split('@')
  return parts.length === 2 ? parts[1] : undefined
}

export const upiAppOf = (upiId?: string): UpiApp | undefined => {
  const handle = handleOf(upiId)
  const name = handle !== undefined && Object.hasOwn(appOfHandle, handle) ? appOfHandle[handle] : undefined
  return VALID_UPI_APPS.find(app => app.name === name)
}

/** Returns the gateway's name for the id's app on this phone; empty if the app is unknown. */
export function getAppPackageFromVpa(upiId?: string): string {
  const app = upiAppOf(upiId)
  return (phoneOs() === 'android' ? app?.package_name : app?.razorpayScheme) ?? ''
}

export function getAppNameFromVpa(upiId?: string): string {
  if (handleOf(upiId) === undefined) return ''
  const name = upiAppOf(upiId)?.name ?? 'UPI'
  return name === 'Google Pay' ? 'GPay' : name
}

export const getAppIconFromVpa = (upiId?: string): ImageSource => upiAppOf(upiId)?.logo ?? Images.upi_ic
