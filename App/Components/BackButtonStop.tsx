import { useEffect } from 'react'
import { onBackPress } from '../platform/backButton'

/** Inside a sheet: keeps the phone's back button from closing it. */
export function BackButtonStop() {
  useEffect(() => onBackPress(() => true), [])
  return null
}
