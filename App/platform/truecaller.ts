import { requireOptionalNativeModule } from 'expo'
import { isInstalled } from './installedApps'
import type { Truecaller, TruecallerResult } from './truecaller.types'

/** The native side of it is no part of this project: only a build that brings one offers Truecaller. */
const module = requireOptionalNativeModule<{ authenticate(): Promise<TruecallerResult> }>('TruecallerAuthModule')

export const isTruecallerUsable: Truecaller['isTruecallerUsable'] = async () =>
  module !== null && isInstalled({ androidPackage: 'com.truecaller', iosScheme: 'truecaller' })

export const signInWithTruecaller: Truecaller['signInWithTruecaller'] = async () => (await module?.authenticate()) ?? {}
