import type { Truecaller } from './truecaller.types'

export const isTruecallerUsable: Truecaller['isTruecallerUsable'] = async () => false
export const signInWithTruecaller: Truecaller['signInWithTruecaller'] = async () => ({})
