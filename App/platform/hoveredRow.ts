import type { RefObject } from 'react'
import type { View } from 'react-native'
import type { HoveredRow } from './hoveredRow.types'

/** Always null, because phones have no mouse. */
export const useHoveredRow = (_arrows: RefObject<View | null>): HoveredRow | null => null
