import type { RefObject } from 'react'
import type { View } from 'react-native'
import type { HoveredRow } from './hoveredRow.types'

/** What lies over the row and belongs to it is handed over. Fingers need no help: phones have no such row. */
export const useHoveredRow = (_arrows: RefObject<View | null>): HoveredRow | null => null
