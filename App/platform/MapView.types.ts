import type { ImageURISource, StyleProp, ViewStyle } from 'react-native'

export type MapPoint = { latitude: number; longitude: number }
/** The centre of the map, and how many degrees fit into it */
export type Region = MapPoint & { latitudeDelta: number; longitudeDelta: number }

export type MapMarker = MapPoint & {
  id: string
  image: ImageURISource
  /** Points across */
  size?: number
  /** The picture's middle stands on the place, else its foot. */
  isCentred?: boolean
  /** Degrees to the right */
  rotation?: number
  /** A few words above the picture */
  label?: string
}
export type MapLine = {
  points: MapPoint[]
  color: string
  width: number
  /** How long its dashes are, and the gaps between them */
  dashes?: [number, number]
}

export type MapViewProps = {
  /** Moves the map whenever it is another one. */
  region: Region
  /** The last one lies on top. */
  markers?: MapMarker[]
  lines?: MapLine[]
  /** Shows all of these, in place of the region. */
  fitTo?: MapPoint[]
  /** A picture of the place that can't be moved */
  isStatic?: boolean
  /** After each movement; `byUser` is false when the app moved the map. */
  onRegionChange?: (region: Region, byUser: boolean) => void
  style?: StyleProp<ViewStyle>
}
