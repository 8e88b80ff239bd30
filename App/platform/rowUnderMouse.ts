import type { RefObject } from 'react'
import type { View } from 'react-native'
import type { RowUnderMouse } from './rowUnderMouse.types'

/** What lies over the row and belongs to it is handed over. Fingers need no help: phones have no such row. */
export const useRowUnderMouse = (_arrows: RefObject<View | null>): RowUnderMouse | null => null
