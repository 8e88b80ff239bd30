import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import PhoneMap, { Marker, Polyline } from 'react-native-maps'
import { FONT_STYLE } from '../config/brand'
import type { MapMarker, MapViewProps } from './MapView.types'
import { phoneOs } from './phoneOs'

const EDGE_PADDING = { top: 60, right: 60, bottom: 60, left: 60 }

export function MapView(props: MapViewProps) {
  const { region, markers = [], lines = [], fitTo, isStatic, onRegionChange, style } = props
  const map = useRef<PhoneMap>(null)
  const first = useRef(region)
  const isTouched = useRef(false)

  useEffect(() => {
    if (!fitTo && region !== first.current) map.current?.animateToRegion(region, 300)
  }, [region, fitTo])
  useEffect(() => {
    if (fitTo?.length) map.current?.fitToCoordinates(fitTo, { edgePadding: EDGE_PADDING, animated: true })
  }, [fitTo])

  return (
    <PhoneMap
      ref={map}
      style={style}
      initialRegion={region}
      loadingEnabled
      showsMyLocationButton={false}
      scrollEnabled={!isStatic}
      zoomEnabled={!isStatic}
      rotateEnabled={false}
      pitchEnabled={false}
      onTouchStart={() => void (isTouched.current = true)}
      // iPhones don't tell who moved the map. Before the first touch it was the map itself, finding its place.
      onRegionChangeComplete={(moved, details) =>
        onRegionChange?.(moved, phoneOs() === 'ios' ? isTouched.current : details?.isGesture === true)
      }
    >
      {lines.map(({ points, color, width, dashes }, index) => (
        <Polyline key={index} coordinates={points} strokeColor={color} strokeWidth={width} lineDashPattern={dashes} />
      ))}
      {markers.map((marker, index) => (
        <ImageMarker key={marker.id} marker={marker} zIndex={index + 1} />
      ))}
    </PhoneMap>
  )
}

function ImageMarker({ marker, zIndex }: { marker: MapMarker; zIndex: number }) {
  const { image, size = 40, isCentred, label, rotation = 0, latitude, longitude } = marker
  const [height, setHeight] = useState(size)
  /** From the top of it all, the label included, to the point that stands on the place */
  const down = height - (isCentred ? size / 2 : 0)
  return (
    <Marker
      coordinate={{ latitude, longitude }}
      anchor={{ x: 0.5, y: down / height }}
      // iPhones put the middle on the place, and know no anchor.
      centerOffset={{ x: 0, y: height / 2 - down }}
      zIndex={zIndex}
    >
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        {label && <Text style={styles.label}>{label}</Text>}
        <Image
          source={image}
          contentFit="contain"
          style={{ width: size, height: size, alignSelf: 'center', transform: [{ rotate: `${rotation}deg` }] }}
        />
      </View>
    </Marker>
  )
}

const styles = StyleSheet.create({
  label: {
    padding: 6,
    borderRadius: 8,
    overflow: 'hidden',
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 12,
    color: 'white',
    backgroundColor: '#006630',
  },
})
