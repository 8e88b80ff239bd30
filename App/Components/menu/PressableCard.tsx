import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { MenuItem } from '../../records/menu'
import { joinTexts } from '../../services/texts/commonUtils'
import { PressableOpacity } from '../PressableOpacity'

type PressableCardProps = {
  item: MenuItem
  variantOf?: string
  style: StyleProp<ViewStyle>
  onPress: () => void
  children: ReactNode
}

/** What a dish's card stands on. It is no element of its own for screen readers: they would never get to "Add" in it. */
export const PressableCard = ({ item, variantOf, ...rest }: PressableCardProps) => (
  <PressableOpacity accessible={false} accessibilityLabel={joinTexts(variantOf, item.itemName)} {...rest} />
)
