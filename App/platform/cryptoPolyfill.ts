import { getRandomValues } from 'expo-crypto'

// Phones have no source of secure random values. Keys and ids need one, so the app imports this file first.
const globals = globalThis as { crypto?: Partial<Crypto> }
globals.crypto ??= {}
globals.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues']
