import { useMemo } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { BusinessData, FONT_STYLE } from '../../config/brand'
import { MapView } from '../../platform/MapView'
import type { MapLine, MapMarker, MapPoint } from '../../platform/MapView.types'
import { openOutletDirections } from '../../platform/outsideLinks'
import { phoneOs } from '../../platform/phoneOs'
import type { OrderRecord } from '../../records/order'
import { isDeliveryOrder } from '../../services/orders/orderSteps'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { getPoints } from './getPoints'
import { mapRegion, orderPositions } from './mapRegion'

type TrackingMapProps = { order: OrderRecord; rider?: MapPoint; isAwaitingRider: boolean }

/** Shows the way from the outlet to the customer with the rider, and only the outlet for a pickup. */
export function TrackingMap({ order, rider, isAwaitingRider }: TrackingMapProps) {
  const { height } = useWindowDimensions()
  const isDelivery = isDeliveryOrder(order)
  const positions = orderPositions(order, rider)
  const key = JSON.stringify(positions)
  const content = useMemo(() => {
    const { outlet, customer } = positions
    if (!outlet || (isDelivery && !customer)) return undefined
    const start = positions.rider ?? outlet
    const dashes: MapLine['dashes'] = phoneOs() === 'android' ? [50, 10] : undefined
    const label = isDelivery ? undefined : 'Pick up your order from here'
    const markers: MapMarker[] = [
      { id: 'outlet', ...outlet, image: Images.delivery_location_circular, isCentred: isDelivery, label },
    ]
    if (customer) markers.push({ id: 'door', ...customer, image: Images.map_pin_ic_circular, isCentred: true })
    if (positions.rider)
      markers.push({
        id: 'rider',
        ...positions.rider,
        image: Images.rider_map_pointer,
        isCentred: true,
        rotation: -80,
      })
    const points = customer ? [start, customer] : [outlet]
    const lines = customer
      ? [
          { points, color: 'rgba(0,0,0,0.3)', width: 1 },
          { points: getPoints([start, customer]), color: Colors.black, width: 3, dashes },
        ]
      : []
    const map = { markers, lines, region: mapRegion(points), fitTo: customer ? points : undefined }
    return { map, hasRider: positions.rider !== undefined }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only a new position may move the map
  }, [key, isDelivery])
  if (!content) return null
  return (
    <View style={[styles.map, { height: height / 2.5 }]}>
      <MapView {...content.map} style={StyleSheet.absoluteFill} />
      {isAwaitingRider && !content.hasRider && (
        <AppText style={styles.note}>Trying to get accurate rider location...</AppText>
      )}
      {!isDelivery && (
        <PressableOpacity
          style={[Helpers.elevatedCard, styles.directions]}
          onPress={() => openOutletDirections({ ...order, name: BusinessData.DISPLAY_NAME })}
        >
          <Icon name="navigation" size={16} color={Colors.appColor} />
          <AppText style={styles.text}>Get Directions</AppText>
        </PressableOpacity>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // The cards below have round corners, which overlap the map.
  map: { marginBottom: -20 },
  directions: {
    position: 'absolute',
    bottom: 34,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 20,
    backgroundColor: Colors.white,
  },
  note: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 7,
    overflow: 'hidden',
    borderRadius: 9,
    fontSize: 12.5,
    color: Colors.white,
    backgroundColor: Colors.appColor,
  },
  text: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
})
