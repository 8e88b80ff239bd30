import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { ShimmerBlock } from '../../Components/states/ShimmerBlock'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { joinTexts } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { OpenOutletFoundCard } from './OpenOutletFoundCard'
import type { useAddressMap } from './useAddressMap'

const HINT = 'A detailed address will help our delivery partner reach your doorstep easily.'

/** Shows the address under the pin and "Confirm location", or why the outlet doesn't deliver there. */
export function AddressPinPanel({ map }: { map: ReturnType<typeof useAddressMap> }) {
  const { found, edited, isServed, isLocating, nearestOutlet, searchLabel, openSearch } = map
  if (isLocating || (!found && !edited))
    return (
      <View role="progressbar" aria-label="Loading" style={styles.panel}>
        <ShimmerBlock style={styles.shortBar} />
        <ShimmerBlock style={styles.bar} />
      </View>
    )
  if (isServed) return <DeliverablePlace map={map} />
  const reason = found?.reply.msg || 'Location is Not Serviceable'
  if (nearestOutlet)
    return (
      <View style={styles.panel}>
        <AppText style={styles.refusal}>{reason}</AppText>
        <OpenOutletFoundCard address={nearestOutlet} />
        <AppText style={styles.or}>OR</AppText>
        <CtaButton text="Search Location" onClick={openSearch} />
      </View>
    )
  return (
    <View style={styles.panel}>
      <AppText style={styles.hint}>{HINT}</AppText>
      <View style={styles.row}>
        <Image source={Images.address_screen_not_serviceable_ic} contentFit="contain" style={styles.image} />
        <AppText style={styles.reason}>{reason}</AppText>
      </View>
      <CtaButton type="outline" text={searchLabel} onClick={openSearch} />
    </View>
  )
}

function DeliverablePlace({
  map: { ownPlace, unmoved, isWaiting, confirm },
}: {
  map: ReturnType<typeof useAddressMap>
}) {
  const title = ownPlace?.locality || joinTexts(unmoved?.locality, unmoved?.city)
  const text = ownPlace?.formatted_Address || joinTexts(unmoved?.addressLine1, unmoved?.addressLine2)
  return (
    <View style={styles.panel}>
      <AppText style={styles.hint}>{HINT}</AppText>
      {(!ownPlace || title || text) && (
        <View style={styles.row}>
          <Image source={Images.address_screen_location_ic} contentFit="contain" style={styles.icon} />
          <View style={styles.texts}>
            {!ownPlace && !unmoved && <ShimmerBlock style={styles.name} />}
            {Boolean(title) && <AppText style={styles.title}>{title}</AppText>}
            {Boolean(text) && <AppText style={styles.address}>{text}</AppText>}
          </View>
        </View>
      )}
      <CtaButton text="Confirm location" showProgress={isWaiting} onClick={confirm} />
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { gap: 14, padding: 16, backgroundColor: Colors.white },
  shortBar: { width: '45%', height: 18, borderRadius: 6 },
  bar: { width: '100%', height: 44, borderRadius: 10 },
  name: { width: '70%', height: 40, borderRadius: 8 },
  hint: { fontSize: 12.5, lineHeight: 18, color: Colors.grey2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  address: { fontSize: 13, lineHeight: 18, color: Colors.grey2 },
  refusal: {
    padding: 10,
    borderRadius: 10,
    fontSize: 13,
    textAlign: 'center',
    color: Colors.error_red,
    backgroundColor: Colors.light_red3,
  },
  or: { fontSize: 13, textAlign: 'center', color: Colors.grey2 },
  image: { width: 64, height: 64 },
  reason: { flex: 1, fontSize: 14, lineHeight: 20, fontFamily: FONT_STYLE.INTER_MEDIUM },
})
