import { useEffect } from 'react'
import { onSheetLeave } from '../../core/openSheets'

/** Inside a sheet in which something has to be chosen: keeps the phone's back button from closing it. */
export function BackButtonStop() {
  useEffect(() => onSheetLeave(() => false), [])
  return null
}
