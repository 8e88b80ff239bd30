import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { UPDATE_GO_TO_WALLET } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import { wholeNumber } from '../../../records/readers'
import type { WalletData } from '../../../records/reward'
import type { UserData } from '../../../records/user'
import { openMenu } from '../../../services/menu/openMenu'
import { getUserData } from '../../../services/storage/storageHelpers'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

type WalletWidgetProps = {
  walletDetails?: WalletData[]
  /** Shows a coloured card instead of the greeting. */
  isNewUi?: boolean
}

/** In percent of the coins for the next level */
export const widgetProgress = ({ available, nextMinOrders }: WalletData): number => {
  const nextLevelCoins = wholeNumber(nextMinOrders)
  return nextLevelCoins > 0 ? Math.min(100, Math.max(0, (wholeNumber(available) / nextLevelCoins) * 100)) : 0
}

/** Shows the customer's coins on the home screen, as they were when it opened. Nothing shows it yet. */
export function WalletWidget({ walletDetails, isNewUi }: WalletWidgetProps) {
  const [showsCoins] = useState(() => {
    const { currentStoreData: outlet } = getAppState()
    // Only the text "0" counts: an outlet without this field has no wallet.
    return Boolean(outlet && outlet.hideWallet === '0')
  })
  const [wallet] = useState(() => walletDetails?.[0])
  const open = () => (showsCoins ? dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true }) : openMenu())
  if (!isNewUi) return <Greeting wallet={showsCoins ? wallet : undefined} onPress={open} />
  return wallet ? <CoinCard wallet={wallet} onPress={open} /> : null
}

function Greeting({ wallet, onPress }: { wallet?: WalletData; onPress: () => void }) {
  const [user, setUser] = useState<UserData | null>()
  useEffect(() => void getUserData().then(setUser), [])
  return (
    <PressableOpacity onPress={onPress} style={styles.row}>
      <Image source={Images.bv_coins_inner_ic} contentFit="contain" style={styles.coin} />
      <View style={styles.texts}>
        <AppText style={styles.strong}>{user?.name ? `Welcome, ${user.name}` : 'Welcome'}</AppText>
        {wallet ? (
          <AppText style={styles.text}>
            {'You Have'}
            <AppText style={styles.brand}>{` ${wallet.available} ${wallet.walletName}`}</AppText>
          </AppText>
        ) : (
          <AppText style={styles.text}>Start Exploring Wide Range of Items</AppText>
        )}
      </View>
      <Icon name="chevron-right" size={18} />
    </PressableOpacity>
  )
}

function CoinCard({ wallet, onPress }: { wallet: WalletData; onPress: () => void }) {
  const isSmall = useWindowDimensions().width <= 370
  const small = { fontSize: isSmall ? 11 : 13 }
  const label = { fontSize: isSmall ? 10 : 12 }
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {Boolean(wallet.available) && (
          <View style={[styles.line, styles.texts]}>
            <AppText style={styles.coins}>{wallet.available}</AppText>
            <AppText style={[styles.white, small]}>{wallet.walletName}</AppText>
          </View>
        )}
        {Boolean(wallet.currentLevel) && <AppText style={[styles.chip, label]}>{wallet.currentLevel}</AppText>}
      </View>
      <AppText style={[styles.white, small]}>{wallet.display_msg}</AppText>
      <View style={styles.track}>
        <View style={[styles.fill, { width: `${widgetProgress(wallet)}%` }]} />
      </View>
      <PressableOpacity onPress={onPress} style={styles.button}>
        <AppText style={[styles.white, label]}>Reward Details</AppText>
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 15,
    padding: 12,
    borderRadius: 16,
    backgroundColor: Colors.white,
  },
  coin: { width: 40, height: 40 },
  texts: { flex: 1 },
  strong: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  text: { fontSize: 13 },
  brand: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
  card: { gap: 10, margin: 15, padding: 15, borderRadius: 16, backgroundColor: Colors.secondarytheme },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  coins: { fontSize: 30, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.white },
  white: { color: Colors.white },
  chip: {
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 10,
    overflow: 'hidden',
    color: Colors.white,
    backgroundColor: Colors.translucentWhiteNew,
  },
  track: { width: '80%', height: 15, borderWidth: 1, borderRadius: 8, overflow: 'hidden', borderColor: Colors.white },
  fill: { height: '100%', backgroundColor: Colors.white },
  button: {
    alignSelf: 'flex-start',
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 10,
    backgroundColor: Colors.ctaColor,
  },
})
