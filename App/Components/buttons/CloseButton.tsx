import { PressableOpacity, type PressableOpacityProps } from '../PressableOpacity'
import { CloseCircleIcon } from './CloseCircleIcon'

type CloseButtonProps = PressableOpacityProps & { size?: number }

export const CloseButton = ({ size = 28, ...props }: CloseButtonProps) => (
  <PressableOpacity accessibilityLabel="Close" hitSlop={10} {...props}>
    <CloseCircleIcon width={size} height={size} />
  </PressableOpacity>
)
