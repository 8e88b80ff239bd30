import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { BottomSheetWrapper } from '../../../Components/sheets/BottomSheetWrapper'
import { Portal } from '../../../Components/sheets/OverlayHost'
import { Loader } from '../../../Components/states/Loader'
import { ShimmerBlock } from '../../../Components/states/ShimmerBlock'
import { Spinner } from '../../../Components/states/Spinner'
import { FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import type { DeliveryAddress } from '../../../records/address'
import { formatDeliveryAddress } from '../../../services/outlets/addressBook'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { type LocationSheetOwner, useLocationSheet } from './useLocationSheet'

type LocationBottomSheetProps = LocationSheetOwner & { isOverflowVisible?: boolean; closeOnPressMask?: boolean }

/** Offers other ways to find an outlet if the app has no access to the customer's position. */
export function LocationBottomSheet(props: LocationBottomSheetProps) {
  const { addresses, isLoading, search, ...sheet } = useLocationSheet(props)
  const showsAddresses = isLoading || addresses.length > 0
  return (
    <BottomSheetWrapper
      isItemWidget
      height={500}
      showSheet={props.showSheet}
      onClose={sheet.close}
      isOverflowVisible={props.isOverflowVisible}
      closeOnPressMask={props.closeOnPressMask}
    >
      <View style={styles.panel}>
        <View style={styles.header}>
          <View style={styles.headerRow}>
            <Image source={Images.gps_icon_black} contentFit="contain" style={styles.icon} />
            <Heading style={styles.title}>Device Location is not available</Heading>
            <View style={[styles.enable, search === 'position' && styles.searching]}>
              {search === 'position' ? (
                <Spinner size={24} width={2} color={Colors.appColor} />
              ) : (
                <CtaButton text="Enable" onClick={sheet.enable} />
              )}
            </View>
          </View>
          <AppText style={styles.reason}>
            Please provide device location to ensure accurate address and faster delivery
          </AppText>
        </View>
        {showsAddresses && (
          <View style={styles.addresses}>
            <View style={styles.addressesHeader}>
              <Heading style={styles.title}>Select Delivery Address</Heading>
              <PressableOpacity onPress={sheet.viewAll}>
                <AppText style={styles.link}>View All</AppText>
              </PressableOpacity>
            </View>
            {isLoading
              ? [1, 2].map(row => <AddressShimmer key={row} />)
              : addresses.map(address => (
                  <AddressRow
                    key={String(address.deliveryAddressId)}
                    address={address}
                    onPress={() => sheet.pickAddress(address)}
                  />
                ))}
          </View>
        )}
        <PressableOpacity onPress={sheet.searchByName} style={[styles.search, showsAddresses && styles.separated]}>
          <Icon name="search" size={20} color={Colors.appColor} />
          <AppText style={styles.link}>Search Location Manually</AppText>
        </PressableOpacity>
      </View>
      {search === 'address' && (
        <Portal>
          <Loader show />
        </Portal>
      )}
    </BottomSheetWrapper>
  )
}

function AddressRow({ address, onPress }: { address: DeliveryAddress; onPress: () => void }) {
  return (
    <PressableOpacity onPress={onPress} style={styles.address}>
      <View style={styles.tile}>
        <Icon name="location" size={22} color={Colors.appColor} />
      </View>
      <View style={styles.texts}>
        <AppText style={styles.name}>{address.name}</AppText>
        <AppText numberOfLines={3} style={styles.text}>
          {formatDeliveryAddress(address)}
        </AppText>
      </View>
      <Icon name="chevron-right" size={18} color={Colors.grey3} />
    </PressableOpacity>
  )
}

const AddressShimmer = () => (
  <View style={styles.address}>
    <ShimmerBlock style={styles.tile} />
    <ShimmerBlock style={styles.shimmerText} />
  </View>
)

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden', backgroundColor: Colors.white },
  header: { gap: 8, padding: 15, backgroundColor: Colors.appColorFadeXl },
  headerRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  enable: { width: 84, minHeight: 42, justifyContent: 'center' },
  searching: { alignItems: 'center' },
  reason: { fontSize: 13, lineHeight: 18, color: Colors.grey2 },
  addresses: { gap: 10, padding: 15, backgroundColor: Colors.white },
  addressesHeader: { flexDirection: 'row', alignItems: 'center' },
  link: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: Colors.appColor },
  address: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: Colors.homeBg,
  },
  tile: {
    width: 44,
    height: 44,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14 },
  text: { fontSize: 12, lineHeight: 17, color: Colors.grey2 },
  shimmerText: { flex: 1, height: 44, borderRadius: 10 },
  search: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 20 },
  separated: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
})
