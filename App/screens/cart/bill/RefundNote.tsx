import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { showRefundPolicyInCart } from '../../../config/flags'
import { REFUND_TRACK_URL } from '../../../config/serviceUrls'
import { Image } from '../../../platform/Image'
import { openUrl } from '../../../platform/outsideLinks'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { cartStyles } from '../cartStyles'

/** Explains that a placed order can't be cancelled. */
export function RefundNote() {
  const { debounce } = useDebounce()
  if (!showRefundPolicyInCart) return null
  return (
    <View>
      <Heading style={cartStyles.sectionTitle}>Before you proceed, please note!</Heading>
      <View style={[cartStyles.card, styles.card]}>
        <View style={cartStyles.row}>
          <Image source={Images.non_cancellable} contentFit="contain" style={cartStyles.icon} />
          <AppText style={styles.text}>
            {'This order '}
            <AppText style={styles.strong}>cannot be cancelled</AppText>
            {' once accepted by the store.'}
          </AppText>
        </View>
        <View style={cartStyles.row}>
          <Image source={Images.non_returnable} contentFit="contain" style={cartStyles.icon} />
          <AppText style={styles.text}>All items are non-returnable after the order is delivered.</AppText>
        </View>
        <View style={[cartStyles.row, styles.policy]}>
          <AppText style={styles.text}>Cancellation/refund policies are set by the store.</AppText>
          <PressableOpacity
            role="link"
            hitSlop={12}
            style={styles.link}
            onPress={() => debounce(() => openUrl(REFUND_TRACK_URL))}
          >
            <AppText style={cartStyles.link}>Read policy</AppText>
            <Icon name="chevron-right" size={14} color={Colors.appColor} />
          </PressableOpacity>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  text: { flex: 1, fontSize: 13 },
  strong: { fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  policy: { paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.separator_color },
  link: { flexDirection: 'row', alignItems: 'center' },
})
