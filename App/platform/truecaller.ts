import { requireOptionalNativeModule } from 'expo'
import { isInstalled } from './installedApps'
import type { Truecaller, TruecallerResult } from './truecaller.types'

/** This project doesn't contain the native module, so Truecaller is only offered in builds that add one. */
const module = requireOptionalNativeModule<{ authenticate(): Promise<TruecallerResult> }>('TruecallerAuthModule')

export const isTruecallerUsable: Truecaller['isTruecallerUsable'] = async () =>
  module !== null && isInstalled({ androidPackage: 'com.truecaller', iosScheme: 'truecaller' })

export const signInWithTruecaller: Truecaller['signInWithTruecaller'] = async () => (await module?.authenticate()) ?? {}
