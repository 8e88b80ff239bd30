import { getRandomValues } from 'expo-crypto'

// Phones bring no source of secure random values of their own. Whatever makes a key or an id reads this one, so this
// file is the first that the app loads.
const world = globalThis as { crypto?: Partial<Crypto> }
world.crypto ??= {}
world.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues']
