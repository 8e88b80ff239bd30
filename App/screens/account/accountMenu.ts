import { Screens } from '../../config/Screens'
import { PRIVACY_POLICY_URL, REFUND_TRACK_URL, SHIPPING_POLICY_URL, TNC_URL } from '../../config/serviceUrls'
import { NavigationService } from '../../core/NavigationService'
import type { RouteName } from '../../core/routes'
import { openUrl, openStorePage } from '../../platform/outsideLinks'
import { share } from '../../platform/shareSheet'
import { hidesWallet, offersReferral, type StoreData } from '../../records/outlet'
import type { MyPacksReply } from '../../records/pack'
import { isOn } from '../../records/readers'
import type { WalletData } from '../../records/reward'
import { isLoggedIn } from '../../services/storage/storageHelpers'
import { isValidVal } from '../../services/texts/commonUtils'
import type { Images } from '../../theme/Images'

export type AccountMenuEntry = { title: string; icon: keyof typeof Images; open: () => void }
type EntryRow = [shown: boolean, title: string, icon: keyof typeof Images, open: () => void]

type Destination<Name extends RouteName> = Parameters<typeof NavigationService.navigate<Name>>
const opens =
  <Name extends RouteName>(...destination: Destination<Name>) =>
  () =>
    NavigationService.navigate(...destination)
const opensPage = (url: string) => () => void openUrl(url)
const source = 'profile'
const fromProfile = { source, showBackPress: true }

/** Leaves out what this outlet doesn't offer. */
export function accountMenu(outlet: StoreData, packsName: string, coinsName: string): AccountMenuEntry[] {
  const { locality: outletLocality, share_link, onlineDeliveryOn, package_locker, tessara_pay } = outlet
  const reservations = isOn(outlet.reservationAllowed)
  const rows: EntryRow[] = [
    [true, 'My Orders', 'my_orders_ic', opens(Screens.PastOrdersScreen, fromProfile)],
    [reservations, 'Make a Reservation', 'make_reservation', opens(Screens.ReservationScreen)],
    [reservations, 'My Reservations', 'my_reservations', opens(Screens.ReservationsHistoryScreen)],
    [isOn(package_locker), packsName, 'vuzezu_locker_ic', opens(Screens.VuzezuLockerScreen, fromProfile)],
    [!hidesWallet(outlet), coinsName, 'my_wallet_ic', opens(Screens.WalletScreen, fromProfile)],
    [isOn(tessara_pay), 'Direct Pay', 'direct_pay_inactive', opens(Screens.TessaraPayScreen, { cantGoBack: true })],
    [isOn(onlineDeliveryOn), 'Manage Addresses', 'manage_address_ic', opens(Screens.DeliveryAddressScreen, { source })],
    [offersReferral(outlet), 'Refer & Earn', 'refer_earn_ic', () => void openReferral()],
    [true, 'FAQs', 'faq_ic', opens(Screens.FaqScreen, {})],
    [true, 'How to track my Refund?', 'track_refund_ic', opensPage(REFUND_TRACK_URL)],
    [true, 'Raise a Concern', 'concern_ic', opens(Screens.RaiseConcernScreen, { outletLocality, source })],
    [isValidVal(share_link), 'Share this App', 'share_app_ic', () => void shareApp(share_link!)],
    [true, 'Rate Us', 'rate_us_ic', openStorePage],
    [true, 'Privacy Policy', 'privacy_policy_ic', opensPage(PRIVACY_POLICY_URL)],
    [true, 'Terms & Conditions', 'tnc_ic', opensPage(TNC_URL)],
    [true, 'Shipping Policy', 'shipping_policy_ic', opensPage(SHIPPING_POLICY_URL)],
  ]
  return rows.filter(([shown]) => shown).map(([, title, icon, open]) => ({ title, icon, open }))
}

export function packsTitle(packs: MyPacksReply): string {
  const name = packs.configuration_list?.name
  return isValidVal(name) ? name! : 'Packages'
}

export const coinsTitle = (wallet: WalletData | null): string =>
  wallet?.rewardProgramName || wallet?.walletName || 'My Wallet'

async function openReferral() {
  if (await isLoggedIn()) return NavigationService.navigate(Screens.ReferEarnScreen)
  NavigationService.navigate(Screens.LoginScreen, { From: 'home', showHome: true })
}

const shareApp = (url: string) =>
  share({ title: 'Share Us', message: `Hey check out this amazing app at: ${url}`, url })
