import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import type { DeliveryAddress } from '../../records/address'
import { formatDeliveryAddress } from '../../services/outlets/addressBook'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'

const SHOWN_AT_FIRST = 2

type SavedAddressRowsProps = {
  addresses: DeliveryAddress[]
  startExpanded: boolean
  onPress: (address: DeliveryAddress) => void
}

/** "My Addresses": pressing one switches to the nearest open outlet. */
export function SavedAddressRows({ addresses, startExpanded, onPress }: SavedAddressRowsProps) {
  const [isExpanded, setIsExpanded] = useState(startExpanded)
  if (addresses.length === 0) return null
  const shown = isExpanded ? addresses : addresses.slice(0, SHOWN_AT_FIRST)
  return (
    <View>
      <Heading style={styles.title}>My Addresses</Heading>
      <View style={[Helpers.elevatedCard, styles.card]}>
        {shown.map((address, index) => (
          <PressableOpacity
            key={String(address.deliveryAddressId)}
            onPress={() => onPress(address)}
            style={[styles.row, index > 0 && styles.separated]}
          >
            <Image source={Images.Map_Marker_OrderSummary} contentFit="contain" style={styles.pin} />
            <View style={styles.texts}>
              <AppText style={styles.name}>{address.name}</AppText>
              <AppText numberOfLines={3} style={styles.address}>
                {formatDeliveryAddress(address)}
              </AppText>
            </View>
            <Icon name="chevron-right" size={18} color={Colors.grey3} />
          </PressableOpacity>
        ))}
        {addresses.length > SHOWN_AT_FIRST && (
          <PressableOpacity onPress={() => setIsExpanded(!isExpanded)} style={[styles.toggle, styles.separated]}>
            <AppText style={styles.toggleText}>{isExpanded ? 'View Less' : 'View More'}</AppText>
            <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={16} color={Colors.appColor} />
          </PressableOpacity>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { marginBottom: 10, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  card: { borderRadius: 16, backgroundColor: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  separated: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  pin: { width: 24, height: 26 },
  texts: { flex: 1, gap: 3 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15 },
  address: { fontSize: 13, lineHeight: 18, color: Colors.grey2 },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, padding: 12 },
  toggleText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: Colors.appColor },
})
