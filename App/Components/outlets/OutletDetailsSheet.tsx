import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { callNumber, openOutletDirections } from '../../platform/outsideLinks'
import type { StoreData } from '../../records/outlet'
import { outletDeliveryTime } from '../../services/outlets/outletDeliveryTime'
import { isValidVal, joinTexts } from '../../services/texts/commonUtils'
import { convert24To12 } from '../../services/texts/dateHelpers'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText, Heading } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { TitledBottomSheet } from '../sheets/TitledBottomSheet'

type OutletDetailsSheetProps = { showSheet: boolean; onClose: () => void; storeData: StoreData }

/** Shows everything that is known about an outlet, and leaves out what the server didn't send. */
export function OutletDetailsSheet({ showSheet, onClose, storeData }: OutletDetailsSheetProps) {
  const { width, height } = useWindowDimensions()
  const { header_img, name, locality, city, address, fssai_no } = storeData
  const imageWidth = width - 30
  return (
    <TitledBottomSheet
      showSheet={showSheet}
      title="Outlet Details"
      whiteHeader
      showBackPress
      onBottomSheetClose={onClose}
    >
      <ScrollView style={{ maxHeight: (height * 2) / 3 }} contentContainerStyle={styles.content}>
        {isValidVal(header_img) && (
          <Image
            source={header_img}
            placeholder={Images.default_banner}
            placeholderContentFit="cover"
            contentFit="cover"
            style={[styles.image, { width: imageWidth, height: imageWidth * 0.6 }]}
          />
        )}
        <View style={styles.place}>
          {isValidVal(name) && <AppText style={styles.name}>{name}</AppText>}
          {(isValidVal(locality) || isValidVal(city)) && (
            <AppText style={styles.text}>{joinTexts(locality, city)}</AppText>
          )}
          {isValidVal(address) && <AppText style={styles.text}>{address}</AppText>}
        </View>
        <ContactButtons outlet={storeData} />
        {String(storeData.pureVegetarian) === '1' && (
          <View style={styles.row}>
            <Image source={Images.pure_veg_ic} style={styles.veg} />
            <AppText style={styles.vegText}>Pure Veg</AppText>
          </View>
        )}
        <OrderTypes outlet={storeData} />
        <Timings outlet={storeData} />
        <DeliveryTime outlet={storeData} />
        {isValidVal(fssai_no) && fssai_no !== 'N/A' && (
          <View style={styles.row}>
            <Image source={Images.fssai_monochrome} contentFit="contain" style={styles.licence} />
            <AppText style={styles.text}>{`License No. ${fssai_no}`}</AppText>
          </View>
        )}
      </ScrollView>
    </TitledBottomSheet>
  )
}

function ContactButtons({ outlet }: { outlet: StoreData }) {
  const { contactNumber, latitude, longitude, name } = outlet
  const hasNumber = isValidVal(contactNumber)
  const hasPlace = Boolean(latitude && longitude) && isValidVal(latitude) && isValidVal(longitude)
  if (!hasNumber && !hasPlace) return null
  return (
    <View style={styles.row}>
      {hasNumber && (
        <RoundButton label="Call the outlet" icon={Images.phone_ic_black} onPress={() => callNumber(contactNumber)} />
      )}
      {hasPlace && (
        <RoundButton
          label="Directions"
          icon={Images.direction_arrow_black}
          onPress={() => openOutletDirections({ latitude, longitude, name })}
        />
      )}
    </View>
  )
}

const RoundButton = ({ label, icon, onPress }: { label: string; icon: number; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={label} onPress={onPress} style={styles.button}>
    <Image source={icon} contentFit="contain" style={styles.buttonIcon} />
  </PressableOpacity>
)

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.block}>
    <Heading style={styles.title}>{title}</Heading>
    {children}
  </View>
)

function OrderTypes({ outlet }: { outlet: StoreData }) {
  const types = [
    ['Delivery', outlet.onlineOrdersDelivery],
    ['Pick Up', outlet.onlineOrdersSelfPickup],
    ['In-Car', outlet.inCarOrders],
    ['Dine-In', outlet.dineInOrders],
  ].filter(([, flag]) => flag === '1')
  if (types.length === 0) return null
  return (
    <Section title="Available Order Types">
      <View style={styles.chips}>
        {types.map(([type]) => (
          <AppText key={type} style={styles.chip}>
            {type}
          </AppText>
        ))}
      </View>
    </Section>
  )
}

function Timings({ outlet }: { outlet: StoreData }) {
  const start = [outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins]
  const end = [outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins]
  // The server sends 0 as text. The number 0 means "not set".
  if (![...start, ...end].every(time => time && isValidVal(time))) return null
  return (
    <Section title="Timings">
      <View style={styles.times}>
        <AppText style={styles.text}>{`Opens at: ${convert24To12(start.join(':'))}`}</AppText>
        <AppText style={styles.text}>{`Closes at: ${convert24To12(end.join(':'))}`}</AppText>
      </View>
    </Section>
  )
}

function DeliveryTime({ outlet }: { outlet: StoreData }) {
  const time = String(outlet.onlineOrdersDelivery) === '1' && outletDeliveryTime(outlet, 'Minutes')
  if (!time) return null
  return (
    <Section title="Delivery Information">
      <AppText style={styles.text}>{`Approx Delivery Time: ${time}`}</AppText>
    </Section>
  )
}

const styles = StyleSheet.create({
  content: { gap: 18, padding: 15, paddingBottom: 30 },
  image: { borderRadius: 10 },
  place: { gap: 4 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18 },
  text: { fontSize: 14, lineHeight: 20, color: Colors.grey2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.light_gray,
  },
  buttonIcon: { width: 20, height: 20 },
  veg: { width: 20, height: 20 },
  vegText: { fontFamily: FONT_STYLE.INTER_MEDIUM, color: Colors.green_new },
  block: { gap: 8 },
  title: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 14,
    overflow: 'hidden',
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 13,
    color: Colors.appColor,
    backgroundColor: Colors.light_green,
  },
  times: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 20, rowGap: 4 },
  licence: { width: 70, height: 26 },
})
