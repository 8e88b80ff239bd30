import { Image } from 'expo-image'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { UPDATE_FORCE_LOGOUT, UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../core/AppContext'
import { openAccountMenu } from '../../services/session/openAccountMenu'
import { getUserData, isLoggedIn } from '../../services/storage/storageHelpers'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AccountLockedView } from './AccountLockedView'

/** The current outlet and the way to the customer's account. */
export function HomeScreen() {
  const outlet = useAppState(state => state.currentStoreData) || {}
  const isLocked = useAppState(state => state.forceLogout)
  const { debounce } = useDebounce()
  useEffect(() => void recallCustomer(), [])
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <View style={styles.outlet}>
          <AppText style={styles.name}>{outlet.locality}</AppText>
          <AppText style={styles.address}>{outlet.address}</AppText>
        </View>
        <PressableOpacity role="button" accessibilityLabel="Account" onPress={() => debounce(openAccountMenu)}>
          <Image source={Images.btm_profile} style={styles.account} />
        </PressableOpacity>
      </View>
      <AccountLockedView
        show={isLocked}
        onClose={() => dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: false })}
      />
    </View>
  )
}

/** After a restart only the fact that somebody is signed in is known at once. */
async function recallCustomer() {
  if (await isLoggedIn()) dispatchAction({ type: UPDATE_USER_DATA, userData: await getUserData() })
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    padding: 15,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  outlet: { flex: 1, gap: 3 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18 },
  address: { fontSize: 13, color: Colors.gray_text },
  account: { width: 30, height: 30 },
})
