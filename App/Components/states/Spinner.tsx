import Svg, { Circle } from 'react-native-svg'
import { LoopingAnimation } from '../../platform/LoopingAnimation'

type SpinnerProps = { size: number; width: number; color: string }

export function Spinner({ size, width, color }: SpinnerProps) {
  const radius = (size - width) / 2
  const length = 2 * Math.PI * radius
  return (
    <LoopingAnimation
      motion="around"
      durationMs={900}
      accessibilityRole="progressbar"
      accessibilityLabel="Loading"
      style={{ width: size, height: size }}
    >
      <Svg width={size} height={size}>
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={radius}
          fill="none"
          stroke={color}
          strokeWidth={width}
          strokeLinecap="round"
          strokeDasharray={[length * 0.72, length * 0.28]}
        />
      </Svg>
    </LoopingAnimation>
  )
}
