import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { MarqueeText } from '../../../Components/MarqueeText'
import { ShimmerBlock } from '../../../Components/states/ShimmerBlock'
import { lightAppColor } from '../../../config/flags'
import { Image } from '../../../platform/Image'
import { formatDeliveryAddress } from '../../../services/outlets/addressBook'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { CartLink } from '../CartLink'
import { orderOf, useCart, useCartState } from '../cartState'
import { cartStyles } from '../cartStyles'

/** Shows the delivery address. The gift form uses the compact version. */
export function DeliveryAddressRow({ isCompact }: { isCompact?: boolean }) {
  const cart = useCart()
  const hasAddress = useCartState(state => Boolean(orderOf(state).deliveryAddressId))
  const text = useCartState(state => formatDeliveryAddress(orderOf(state)))
  const isLoading = useCartState(state => state.isAddressLoading)
  const { debounce } = useDebounce()
  const pin = lightAppColor ? Images.location_pin_icon_new_black : Images.location_pin_icon_new
  const openSheet = () => cart.set({ overlay: { kind: isCompact ? 'giftAddress' : 'address' } })
  return (
    <View style={cartStyles.row}>
      <View style={isCompact && styles.tile}>
        <Image source={isCompact ? Images.house_icon : pin} contentFit="contain" style={cartStyles.icon} />
      </View>
      {isLoading ? (
        <View role="progressbar" aria-label="Loading" style={[cartStyles.texts, styles.bars]}>
          <ShimmerBlock style={styles.shortBar} />
          <ShimmerBlock style={styles.bar} />
          <ShimmerBlock style={styles.bar} />
        </View>
      ) : (
        <>
          <View style={cartStyles.texts}>
            {hasAddress ? (
              <>
                <AppText style={cartStyles.label}>Delivery Address:</AppText>
                {isCompact ? (
                  <AppText style={cartStyles.value}>{text}</AppText>
                ) : (
                  <MarqueeText speed={50} style={cartStyles.value}>
                    {text}
                  </MarqueeText>
                )}
              </>
            ) : (
              <AppText style={cartStyles.value}>{text}</AppText>
            )}
          </View>
          <CartLink text={hasAddress ? 'Change' : 'Select'} about="address" onPress={() => debounce(openSheet)} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: Colors.appColorFade,
  },
  bars: { gap: 5 },
  shortBar: { width: '40%', height: 9, borderRadius: 4 },
  bar: { width: '90%', height: 9, borderRadius: 4 },
})
