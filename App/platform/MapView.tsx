import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import PhoneMap, { Marker, Polyline } from 'react-native-maps'
import { FONT_STYLE } from '../config/brand'
import type { MapMarker, MapPoint, MapViewProps } from './MapView.types'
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
  const coordinate = { latitude, longitude }
  const toImageTop = isCentred ? size / 2 : size
  return (
    <>
      <Marker
        coordinate={coordinate}
        anchor={{ x: 0.5, y: toImageTop / size }}
        // Apple's map ignores the anchor. By itself it puts the middle on the position.
        centerOffset={{ x: 0, y: size / 2 - toImageTop }}
        zIndex={zIndex}
      >
        {/* Android copies each marker into a bitmap on a software canvas. That fails with the hardware bitmaps of
          expo-image; React Native's images are software bitmaps. The copy is renewed after the image has loaded only if
          the image is the marker's direct child, and it is as big as the first child: so nothing else may be in here. */}
        <Image
          source={image}
          resizeMode="contain"
          fadeDuration={0}
          style={{ width: size, height: size, transform: [{ rotate: `${rotation}deg` }] }}
        />
      </Marker>
      {label && <LabelMarker label={label} coordinate={coordinate} distance={toImageTop} zIndex={zIndex} />}
    </>
  )
}

type LabelMarkerProps = { label: string; coordinate: MapPoint; distance: number; zIndex: number }

/** Shows the label at this distance above the position. */
function LabelMarker({ label, coordinate, distance, zIndex }: LabelMarkerProps) {
  const [height, setHeight] = useState(0)
  return (
    <Marker coordinate={coordinate} anchor={{ x: 0.5, y: 1 }} centerOffset={{ x: 0, y: -height / 2 }} zIndex={zIndex}>
      {/* Without `collapsable` Android leaves out this view, and with it the distance. */}
      <View
        collapsable={false}
        style={{ paddingBottom: distance }}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        <Text style={styles.label}>{label}</Text>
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
