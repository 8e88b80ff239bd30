import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { FeedBanner } from '../../Components/feed/FeedBanner'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ErrorBoundary } from '../../Components/states/ErrorBoundary'
import { TitledCard } from '../../Components/TitledCard'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import type { FeedRow } from '../../records/feed'
import type { OrderRecord } from '../../records/order'
import { isAmount, type Loose, sameId } from '../../records/readers'
import { fixDecimalPoints, isValidVal, joinTexts } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { cashbackTexts } from './orderBill'

export function CashbackCard({ order }: { order: OrderRecord }) {
  const texts = cashbackTexts(
    order,
    useAppState(state => state.walletData?.walletName),
  )
  const { debounce } = useDebounce()
  if (!texts) return null
  const openWallet = () => NavigationService.navigate(Screens.WalletScreen, { source: 'profile', showBackPress: true })
  return (
    <PressableOpacity style={styles.cashback} onPress={() => debounce(openWallet)}>
      <Image source={Images.cashback_received} contentFit="contain" style={styles.coins} />
      <View style={styles.texts}>
        <AppText style={styles.strong}>{texts[0]}</AppText>
        <AppText style={styles.small}>{texts[1]}</AppText>
      </View>
    </PressableOpacity>
  )
}

export const OrderBanners = ({ banners }: { banners: FeedRow[] }) =>
  banners
    .filter(({ action_type, banner }) => ['1', '2'].includes(String(action_type)) && isValidVal(banner))
    .map((row, index) => (
      <ErrorBoundary key={String(row.id ?? index)} place="Banner below an order">
        <FeedBanner
          source="track_order"
          parentItem={row}
          src={row.banner}
          title={row.title}
          desc={row.description}
          promo={row.promo}
        />
      </ErrorBoundary>
    ))

type PaidOutlet = { id?: Loose; name?: string; logo?: string }

/** Shows a bill that was paid at an outlet, which may differ from the current one. */
export function ClearedBillCard({ order, outlets }: { order: OrderRecord; outlets: PaidOutlet[] }) {
  const { logo, name } = outlets.find(({ id }) => sameId(id, order.businessId)) ?? {}
  return (
    <TitledCard>
      <View style={styles.bill}>
        <Image
          source={isValidVal(logo) ? Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + logo : Images.app_logo_round}
          style={styles.logo}
        />
        <AppText style={styles.strong}>{order.businessName || name}</AppText>
        <AppText style={styles.small}>{joinTexts(order.store_locality, order.store_city)}</AppText>
        <AppText style={styles.small}>Bill Cleared</AppText>
        {isAmount(order.subTotal) && (
          <AppText style={styles.amount}>{`${rupeeSymbol}${fixDecimalPoints(order.subTotal)}`}</AppText>
        )}
      </View>
    </TitledCard>
  )
}

const styles = StyleSheet.create({
  cashback: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 16,
    backgroundColor: Colors.cashback_bg,
  },
  coins: { width: 44, height: 44 },
  texts: { flex: 1, gap: 2 },
  strong: { fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  small: { fontSize: 12.5, lineHeight: 17, color: Colors.grey2 },
  bill: { alignItems: 'center', gap: 4 },
  logo: { width: 40, height: 40, borderRadius: 20 },
  amount: { fontSize: 28, lineHeight: 36, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
})
