import { render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Image } from 'react-native'
import { Images } from '../theme/Images'
import type { MapViewProps } from './MapView.types'

const mockView = ({ children }: { children?: ReactNode }) => children
const mockMarker = jest.fn(mockView)
jest.mock('react-native-maps', () => ({
  __esModule: true,
  default: mockView,
  Marker: (props: object) => mockMarker(props),
  Polyline: () => null,
}))
const { MapView } = jest.requireActual<{ MapView: (props: MapViewProps) => ReactNode }>('./MapView.tsx')

test('the only child of a marker with an image is an image of React Native: others crash Android', () => {
  const position = { latitude: 18.5, longitude: 73.8 }
  const region = { ...position, latitudeDelta: 0.01, longitudeDelta: 0.01 }
  const marker = { id: 'outlet', ...position, image: Images.delivery_location_circular, label: 'Pick up here' }
  render(<MapView region={region} markers={[marker]} />)
  expect(mockMarker.mock.calls[0][0].children).toMatchObject({ type: Image, props: { source: marker.image } })
  expect(screen.getByText('Pick up here')).toBeTruthy()
})
