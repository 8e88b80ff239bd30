import Svg, { Path, type SvgProps } from 'react-native-svg'

export const CloseCircleIcon = (props: SvgProps) => (
  <Svg viewBox="0 0 56.625 56.625" {...props}>
    <Path d={DISC_WITH_CROSS} fill="#c9c9c9" fillRule="evenodd" />
  </Svg>
)

const DISC_WITH_CROSS =
  'M28.3125 0a28.3125 28.3125 0 1 0 0 56.625a28.3125 28.3125 0 1 0 0 -56.625z' +
  'M28.3125 24.3125l9.5 -9.5a2.83 2.83 0 0 1 4 4l-9.5 9.5l9.5 9.5a2.83 2.83 0 0 1 -4 4l-9.5 -9.5' +
  'l-9.5 9.5a2.83 2.83 0 0 1 -4 -4l9.5 -9.5l-9.5 -9.5a2.83 2.83 0 0 1 4 -4z'
