import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { onBrandColor } from '../../Components/buttons/ctaLook'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { packageManifest } from '../../config/packageManifest'
import { Screens } from '../../config/Screens'
import { getAppState, useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { deviceInfo } from '../../platform/deviceInfo'
import { Image } from '../../platform/Image'
import { SCREEN_PROFILE_SCRN } from '../../services/analytics/analyticsConstants'
import { fbSetUserDataEvent, fbSetUserIdEvent } from '../../services/analytics/analyticsEvents'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { logoutAndReset } from '../../services/session/logoutAndReset'
import { capitalizeFirstLetterInString } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { accountMenu, coinsTitle, packsTitle } from './accountMenu'
import { AccountFooter, AccountMenuCard } from './AccountMenuCard'
import { OutletContactCard, SocialLinksCard } from './OutletContactCard'

type DebounceProps = { debounce: (action: () => void) => void }

/** Shows the account menu and the current outlet. */
export function MapStore({ route }: ScreenProps<'MapStore'>) {
  const outlet = useAppState(state => state.currentStoreData) || {}
  const packs = useAppState(state => packsTitle(state.purchasedPacksResponse))
  const coins = useAppState(state => coinsTitle(state.walletData))
  const [isSigningOut, setIsSigningOut] = useState(false)
  const debounceProps = useDebounce()
  useEffect(reportOpening, [])

  async function signOut() {
    setIsSigningOut(true)
    await logoutAndReset()
    setIsSigningOut(false)
  }
  return (
    <View style={styles.screen}>
      <AccountHeader hasBackArrow={Boolean(route.params?.showBackPress)} {...debounceProps} />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <AccountMenuCard entries={accountMenu(outlet, packs, coins)} {...debounceProps} />
        <OutletContactCard outlet={outlet} {...debounceProps} />
        <SocialLinksCard outlet={outlet} {...debounceProps} />
        <AccountFooter
          version={`v${deviceInfo().appVersion} (${packageManifest.version})`}
          signOutText="Log Out"
          onSignOut={signOut}
          {...debounceProps}
        />
      </ScrollView>
      <ScreenStateOverlay showLoader={isSigningOut} />
    </View>
  )
}

function reportOpening() {
  const { userData } = getAppState()
  void trackOutletScreen(SCREEN_PROFILE_SCRN)
  if (!userData) return
  void fbSetUserIdEvent(userData.contactMappingId)
  void fbSetUserDataEvent(userData.phone, userData.email, userData.name)
}

function AccountHeader({ hasBackArrow, debounce }: DebounceProps & { hasBackArrow: boolean }) {
  const name = useAppState(state => capitalizeFirstLetterInString(state.userData?.name ?? ''))
  const phone = useAppState(state => state.userData?.phone ?? '')
  const edit = (
    <PressableOpacity
      hitSlop={12}
      onPress={() =>
        debounce(() => NavigationService.navigate(Screens.PersonalInformation, { source: 'PersonalInfo' }))
      }
    >
      <AppText style={styles.edit}>EDIT</AppText>
    </PressableOpacity>
  )
  const customer = (
    <Heading numberOfLines={2} style={styles.name}>
      {name}
    </Heading>
  )
  const number = (
    <AppText numberOfLines={1} style={styles.phone}>
      {`+91-${phone}`}
    </AppText>
  )

  return (
    <LinearGradient
      colors={[Colors.appColor, Colors.gradientCtaColorLight]}
      locations={[0.1, 1]}
      style={[styles.header, !hasBackArrow && styles.headerWithoutArrow]}
    >
      {hasBackArrow ? (
        <>
          <View style={styles.headerRow}>
            <PressableOpacity accessibilityLabel="Back" hitSlop={12} onPress={() => debounce(NavigationService.goBack)}>
              <Image source={lightAppColor ? Images.arrow_back : Images.arrow_back_white} style={styles.arrow} />
            </PressableOpacity>
            {edit}
          </View>
          <View style={styles.headerRow}>
            <View style={styles.nameInRow}>{customer}</View>
            {number}
          </View>
        </>
      ) : (
        <>
          {customer}
          <View style={styles.headerRow}>
            {number}
            {edit}
          </View>
        </>
      )}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    zIndex: 1,
    gap: 18,
    paddingHorizontal: 20,
    paddingTop: 15,
    paddingBottom: 22,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    boxShadow: '0 3px 10px rgba(0, 0, 0, 0.25)',
  },
  headerWithoutArrow: { gap: 6, paddingTop: 20 },
  headerRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 15 },
  nameInRow: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
  arrow: { width: 25, height: 25 },
  edit: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 13,
    color: onBrandColor,
    textDecorationLine: 'underline',
  },
  name: { flexShrink: 1, minWidth: 0, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 24, color: onBrandColor },
  phone: { flexShrink: 0, fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 15, color: onBrandColor },

  content: { padding: 15, paddingTop: 18, paddingBottom: 150, gap: 18 },
})
