import { getRandomValues } from 'expo-crypto'

// Phones bring no source of secure random values of their own. Whatever makes a key or an id reads this one, so this
// file is the first that the app loads.
const globals = globalThis as { crypto?: Partial<Crypto> }
globals.crypto ??= {}
globals.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues']
