import { StyleSheet, View } from 'react-native'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { PageDots } from '../../../Components/PageDots'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { Colors } from '../../../theme/Colors'
import { AccountSwitchLink, BrandHeader } from './BrandHeader'

export const LoginLandingScreen = () => (
  <View style={styles.screen}>
    <BrandHeader />
    <PageDots count={3} page={0} />
    <CtaButton text="LOGIN WITH EMAIL" onClick={() => NavigationService.navigate(Screens.LoginScreen)} />
    <AccountSwitchLink
      question="Don't have an account?"
      linkText="Signup here"
      onPress={() => NavigationService.navigate(Screens.SignUpScreen)}
    />
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', gap: 24, padding: 24, backgroundColor: Colors.white },
})
