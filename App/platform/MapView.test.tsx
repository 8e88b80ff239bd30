import { render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Image } from 'react-native'
import type PhoneMap from 'react-native-maps'
import { Images } from '../theme/Images'
import type { MapViewProps } from './MapView.types'
import { phoneOs } from './phoneOs'

const mockView = ({ children }: { children?: ReactNode }) => children
const mockMap = jest.fn(mockView)
const mockMarker = jest.fn(mockView)
jest.mock('react-native-maps', () => ({
  __esModule: true,
  default: (props: object) => mockMap(props),
  Marker: (props: object) => mockMarker(props),
  Polyline: () => null,
}))
jest.mock('./phoneOs', () => ({ phoneOs: jest.fn() }))
const { MapView } = jest.requireActual<{ MapView: (props: MapViewProps) => ReactNode }>('./MapView.tsx')

const position = { latitude: 18.5, longitude: 73.8 }
const region = { ...position, latitudeDelta: 0.01, longitudeDelta: 0.01 }

test('the only child of a marker with an image is an image of React Native: others crash Android', () => {
  const marker = { id: 'outlet', ...position, image: Images.delivery_location_circular, label: 'Pick up here' }
  render(<MapView region={region} markers={[marker]} />)
  expect(mockMarker.mock.calls[0][0].children).toMatchObject({ type: Image, props: { source: marker.image } })
  expect(screen.getByText('Pick up here')).toBeTruthy()
})

test.each(['android', 'ios'] as const)('on %s the centre only counts after the first touch', system => {
  jest.mocked(phoneOs).mockReturnValue(system)
  const [onMoveStart, onMoveEnd] = [jest.fn(), jest.fn()]
  render(<MapView region={region} onMoveStart={onMoveStart} onMoveEnd={onMoveEnd} />)
  const map = mockMap.mock.lastCall![0] as Required<PhoneMap['props']>
  function move(details: { isGesture: boolean }) {
    map.onRegionChangeStart(region, details)
    map.onRegionChangeComplete(region, details)
  }
  move({ isGesture: false })
  expect([onMoveStart.mock.calls, onMoveEnd.mock.calls]).toEqual([[], []])
  map.onTouchStart({} as never)
  move({ isGesture: system === 'android' }) // iPhones never report gestures.
  expect([onMoveStart.mock.calls, onMoveEnd.mock.calls]).toEqual([[[]], [[position]]])
})
