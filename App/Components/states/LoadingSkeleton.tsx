import { memo } from 'react'
import { type DimensionValue, StyleSheet, useWindowDimensions, View } from 'react-native'
import type { CartResponse } from '../../records/cart'
import { isOn, isNonZeroAmount } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { ShimmerBlock } from './ShimmerBlock'

type PromoSkeletonProps = {
  isReadOnly?: boolean
  cartData?: CartResponse['rows'] | null
  isRizuvaBalanceChecked?: boolean
  showDiscountAppliedView?: boolean
}
type LoadingSkeletonProps = PromoSkeletonProps & { type?: string; isHomeFeedWidget?: boolean }

export const LoadingSkeleton = memo(function LoadingSkeleton({
  type,
  isHomeFeedWidget,
  ...cart
}: LoadingSkeletonProps) {
  if (type === 'promo') return <PromoSkeleton {...cart} />
  if (type === 'cart') return <CartSkeleton />
  if (type === 'pack') return <PackSkeleton fillsHeight={isHomeFeedWidget} />
  return null
})

/** The second card is for coins or a discount, whether in use or still available. */
export function hasSecondCard(props: PromoSkeletonProps) {
  const { isReadOnly, cartData, isRizuvaBalanceChecked, showDiscountAppliedView } = props
  const order = cartData?.orderDetails?.[0]
  const usesWallet =
    !isReadOnly &&
    isOn(order?.wallet) &&
    (isNonZeroAmount(order?.wallet_total) || isNonZeroAmount(order?.wallet_amount))
  return usesWallet || !isRizuvaBalanceChecked || !showDiscountAppliedView
}

const PromoSkeleton = (props: PromoSkeletonProps) => (
  <View role="progressbar" aria-label="Loading" style={styles.promo}>
    <OffersCard />
    {hasSecondCard(props) && (
      <View style={styles.card}>
        <TwoBars height={20} />
      </View>
    )}
  </View>
)

const CartSkeleton = () => (
  <View role="progressbar" aria-label="Loading" style={styles.cart}>
    <View style={styles.pills}>
      {[1, 2, 3, 4].map(pill => (
        <ShimmerBlock key={pill} style={styles.pill} />
      ))}
    </View>
    <Bar width="33%" isTitle />
    <View style={styles.card}>
      <TwoBars height={25} />
      <TwoBars height={25} />
    </View>
    <Bar width="50%" isTitle />
    <LineCard />
    <LineCard />
    <Bar width="66%" isTitle />
    <OffersCard />
    <View style={[styles.card, styles.emptyCard]} />
  </View>
)

function PackSkeleton({ fillsHeight }: { fillsHeight?: boolean }) {
  const { width } = useWindowDimensions()
  const side = width / 2.3 - 40
  return (
    <View role="progressbar" aria-label="Loading" style={[styles.pack, fillsHeight && styles.fullHeight]}>
      <View style={styles.packTexts}>
        <Bar width="50%" />
        <Bar width="70%" height={20} />
        <Bar width="90%" />
        <Bar width="50%" height={20} />
      </View>
      <View style={[styles.imageFrame, { width: side, height: side }]}>
        <ShimmerBlock style={styles.image} />
      </View>
    </View>
  )
}

const OffersCard = () => (
  <View style={styles.card}>
    <TwoBars height={25} />
    <View style={styles.row}>
      <Bar width="85%" />
      <ShimmerBlock style={styles.round} />
    </View>
  </View>
)

const LineCard = () => (
  <View style={styles.card}>
    <Bar width="40%" />
    <Bar width="75%" height={20} />
  </View>
)

const TwoBars = ({ height }: { height: number }) => (
  <View style={styles.row}>
    <Bar width="66%" height={height} />
    <Bar width="24%" height={height} />
  </View>
)

const Bar = ({ width, height = 25, isTitle }: { width: DimensionValue; height?: number; isTitle?: boolean }) => (
  <ShimmerBlock style={[styles.bar, isTitle && styles.title, { width, height }]} />
)

const card = { backgroundColor: Colors.white, borderRadius: 15 }
const styles = StyleSheet.create({
  promo: { gap: 15 },
  cart: { gap: 15, paddingVertical: 15, backgroundColor: Colors.home_bg_v2 },
  card: { ...card, gap: 15, marginHorizontal: 10, paddingHorizontal: 10, paddingVertical: 15 },
  emptyCard: { height: 100 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  bar: { borderRadius: 7 },
  title: { marginLeft: 10 },
  round: { width: 25, height: 25, borderRadius: 12.5 },
  pills: { flexDirection: 'row', gap: 8, paddingHorizontal: 10 },
  pill: { flex: 1, height: 40, borderRadius: 20 },
  pack: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 15,
    marginHorizontal: 15,
    marginVertical: 5,
    borderRadius: 10,
  },
  fullHeight: { flex: 1 },
  packTexts: { flex: 1, gap: 10 },
  imageFrame: { borderWidth: 1, borderColor: Colors.lightGrey, borderRadius: 10 },
  image: { flex: 1, borderRadius: 10 },
})
