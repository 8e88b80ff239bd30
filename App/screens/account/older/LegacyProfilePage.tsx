import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Heading } from '../../../Components/AppText'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { deviceInfo } from '../../../platform/deviceInfo'
import type { UserData } from '../../../records/user'
import { forgetCustomer } from '../../../services/session/logoutAndReset'
import { getUserData } from '../../../services/storage/storageHelpers'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import type { AccountMenuEntry } from '../accountMenu'
import { AccountFooter, AccountMenuCard } from '../AccountMenuCard'

export function useStoredUser() {
  const [user, setUser] = useState<UserData | null>(null)
  useEffect(() => void getUserData().then(setUser), [])
  return user
}

type LegacyProfilePageProps = { general: AccountMenuEntry[]; children: ReactNode; footer?: ReactNode }

/** Shows what both older profile pages have in common. */
export function LegacyProfilePage({ general, children, footer }: LegacyProfilePageProps) {
  const { debounce } = useDebounce()
  async function signOut() {
    await forgetCustomer()
    NavigationService.navigateAndReset(Screens.LoginScreen)
  }
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {children}
      <ProfileHeading>General</ProfileHeading>
      <AccountMenuCard entries={general} debounce={debounce} />
      {footer}
      <AccountFooter
        version={`App Version v ${deviceInfo().appVersion}`}
        signOutText="Logout"
        onSignOut={signOut}
        debounce={debounce}
      />
    </ScrollView>
  )
}

export const ProfileHeading = ({ children }: { children: string }) => (
  <Heading style={styles.heading}>{children}</Heading>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.homeBg },
  content: { gap: 18, padding: 15, paddingBottom: 40 },
  heading: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
})
