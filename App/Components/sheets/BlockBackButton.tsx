import { useEffect } from 'react'
import { registerOpenSheet } from '../../core/openSheets'

/** Render it inside a sheet that must not be closed with the phone's back button. */
export function BlockBackButton() {
  useEffect(() => registerOpenSheet(() => false), [])
  return null
}
