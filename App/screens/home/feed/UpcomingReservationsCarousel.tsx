import { useState } from 'react'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { ReservationCard } from '../../../Components/outlets/ReservationCard'
import { PageDots } from '../../../Components/PageDots'
import type { ReservationRecord } from '../../../records/dineIn'

export function UpcomingReservationsCarousel({
  upcomingReservationList: reservations,
}: {
  upcomingReservationList: ReservationRecord[]
}) {
  const { width } = useWindowDimensions()
  const [page, setPage] = useState(0)
  return (
    <View>
      <FlatList
        horizontal
        data={reservations}
        keyExtractor={keyOf}
        renderItem={({ item }) => (
          <View style={{ width }}>
            <ReservationCard reservationData={item} />
          </View>
        )}
        showsHorizontalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
      />
      {reservations.length > 1 && (
        <View style={styles.dots}>
          <PageDots count={reservations.length} page={Math.min(page, reservations.length - 1)} />
        </View>
      )}
    </View>
  )
}

const keyOf = ({ appointmentId }: ReservationRecord, index: number) => String(appointmentId ?? index)

const styles = StyleSheet.create({ dots: { marginTop: 8 } })
