import { StyleSheet, View } from 'react-native'
import { AppText } from '../Components/AppText'
import type { HomeTabScreens } from '../screens/home/HomeScreen'
import { WalletScreen } from '../screens/loyalty/WalletScreen'
import { MenuTab } from '../screens/menu/MenuTab'
import { MenuSectionTab } from '../screens/menuScreens/MenuSectionTab'

/** The screens of the bottom tabs come from several areas, which the home screen's own area can't import. */
export const homeTabScreens: HomeTabScreens = {
  Order: MenuTab,
  Categories: MenuSectionTab,
  Packs: () => <PlainTab name="Packs" />,
  Wallet: WalletScreen,
}

/** Stands for a tab whose screen is not built yet. */
const PlainTab = ({ name }: { name: string }) => (
  <View style={styles.tab}>
    <AppText>{name}</AppText>
  </View>
)

const styles = StyleSheet.create({ tab: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
