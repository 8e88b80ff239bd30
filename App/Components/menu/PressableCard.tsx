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

/** The background of an item's card. Screen readers skip it, because they couldn't reach the "Add" button inside it. */
export const PressableCard = ({ item, variantOf, ...rest }: PressableCardProps) => (
  <PressableOpacity accessible={false} accessibilityLabel={joinTexts(variantOf, item.itemName)} {...rest} />
)
