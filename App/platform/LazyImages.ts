import { createContext } from 'react'

/** With the value true, browsers load the images inside only when they come near the viewport. */
export const LazyImages = createContext(false)
