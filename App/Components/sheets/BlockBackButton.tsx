import { useEffect } from 'react'
import { registerOpenSheet } from '../../core/openSheets'

/** Inside a sheet in which something has to be chosen: keeps the phone's back button from closing it. */
export function BlockBackButton() {
  useEffect(() => registerOpenSheet(() => false), [])
  return null
}
