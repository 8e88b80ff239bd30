import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { UPDATE_REFRESH_HOME } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { phoneOs } from '../../platform/phoneOs'
import { showFailure, showToast } from '../../platform/toasts'
import { isOn } from '../../records/readers'
import type { UserData } from '../../records/user'
import { SCREEN_UPDAE_PROFILE_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { storeProfile, updateProfile } from '../../services/session/updateProfile'
import { getUserData } from '../../services/storage/storageHelpers'
import { useBusy } from '../../services/timing/useBusy'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { FormPage } from './FormPage'
import { ProfileFields } from './ProfileFields'
import { useProfileForm } from './useProfileForm'

/** Shows "Edit Profile" once the stored customer has been read. */
export function PersonalInformation({ navigation }: ScreenProps<'PersonalInformation'>) {
  const [user, setUser] = useState<UserData | null>(null)
  useEffect(() => {
    void getUserData().then(setUser)
    void trackOutletScreen(SCREEN_UPDAE_PROFILE_SCRN)
  }, [])
  return user && <ProfileEditor user={user} isFocused={navigation.isFocused} />
}

type ProfileEditorProps = { user: UserData; isFocused: () => boolean }

function ProfileEditor({ user, isFocused }: ProfileEditorProps) {
  const { form, loading, submit } = useProfileEditor(user, isFocused)
  const { debounce } = useDebounce()
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <Toolbar type="normal" toolbarTitle="Edit Profile" onBackPress={NavigationService.goBack} />
      </View>
      <FormPage contentStyle={styles.card} footer={<CtaButton isV2Button text="Update Changes" onClick={submit} />}>
        <AppText style={styles.name}>{form.name.text || '---'}</AppText>
        <AppText style={styles.phone}>{`+91 ${user.phone ?? ''}`}</AppText>
        <ProfileFields form={form} namePlaceholder="Enter Your Full Name" emailPlaceholder="Enter Your Email Address" />
        {phoneOs() !== 'android' && (
          <PressableOpacity
            onPress={() => debounce(() => NavigationService.navigate(Screens.AccountDeletionScreen))}
            style={styles.deletion}
          >
            <AppText style={styles.deletionText}>Delete my account</AppText>
          </PressableOpacity>
        )}
      </FormPage>
      <ScreenStateOverlay showLoader={loading} />
    </View>
  )
}

function useProfileEditor(user: UserData, isFocused: () => boolean) {
  const knownGender = ['Male', 'Female'].find(choice => choice === user.gender)
  const form = useProfileForm({ ...user, gender: knownGender }, 'Date of Birth')
  const { isBusy: loading, runIfIdle } = useBusy()

  async function save() {
    const { gender, dob, ...marriage } = form.getDetails()
    const profile = { gender, dob, email: form.email.text.trim(), name: form.name.text.trim(), ...marriage }
    const reply = await updateProfile(profile)
    if (!isOn(reply?.status)) return showFailure(reply?.msg)
    dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
    await storeProfile(profile)
    showToast(reply?.msg)
    if (isFocused()) NavigationService.goBack() // Otherwise the customer has already gone back.
  }
  return { form, loading, submit: () => void (form.validate() && runIfIdle(save)) }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { ...Helpers.pageHeader, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.12)' },
  card: { margin: 15, paddingHorizontal: 20, paddingVertical: 25, borderRadius: 20, backgroundColor: Colors.white },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 28, textAlign: 'center' },
  phone: { marginTop: 5, marginBottom: 30, fontSize: 16, textAlign: 'center', color: Colors.gray_text },
  deletion: { alignSelf: 'flex-start', marginTop: 30, paddingVertical: 5 },
  deletionText: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 15,
    color: Colors.red1,
    textDecorationLine: 'underline',
  },
})
