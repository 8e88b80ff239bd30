import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Loader } from '../../../Components/states/Loader'
import { Toolbar } from '../../../Components/toolbar/Toolbar'
import { NavigationService } from '../../../core/NavigationService'
import { showToast } from '../../../platform/toasts'
import { POST_FORGOT_PASSWORD_API } from '../../../services/api/ApiUrls'
import { Colors } from '../../../theme/Colors'
import { FormPage } from '../FormPage'
import { FieldWithIcon } from './BrandHeader'
import { useEmailAccount } from './useEmailAccount'

export function ForgotPasswordScreen() {
  const [email, setEmail] = useState('')
  const { loading, send } = useEmailAccount()

  async function submit() {
    if (!email) return showToast('Please enter email address')
    const reply = await send(POST_FORGOT_PASSWORD_API(), [
      ['email', email],
      ['json', '1'],
    ])
    showToast(reply?.msg)
  }
  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle="Forgot Password?" onBackPress={NavigationService.goBack} />
      <FormPage contentStyle={styles.content}>
        <AppText style={styles.text}>Please enter the registered email address below to reset your password.</AppText>
        <FieldWithIcon
          icon="mail"
          label="Email"
          placeholder="Enter email"
          keyboardType="email-address"
          value={email}
          onChangeText={setEmail}
          onSubmitEditing={submit}
        />
        <CtaButton text="SUBMIT" onClick={submit} />
      </FormPage>
      <Loader show={loading} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { gap: 24, padding: 20 },
  text: { fontSize: 15, lineHeight: 22 },
})
