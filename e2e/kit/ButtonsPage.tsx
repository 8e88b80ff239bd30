import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { BottomFilledButton } from '../../App/Components/buttons/BottomFilledButton'
import { CtaButton } from '../../App/Components/buttons/CtaButton'
import { PrimaryButton } from '../../App/Components/buttons/PrimaryButton'
import { SimpleButton } from '../../App/Components/buttons/SimpleButton'
import { Spinner } from '../../App/Components/states/Spinner'
import { Colors } from '../../App/theme/Colors'

export function ButtonsPage() {
  return (
    <View style={styles.page}>
      <Group title="CtaButton">
        <CtaButton text="Send OTP" />
        <CtaButton text="View Order" type="outline" />
        <CtaButton text="Items are invalid" type="error" />
        <CtaButton text="Send OTP" type="disable" />
        <CtaButton text="Use your Current Location" isCurrentLocationCta />
        <CtaButton text="View Cart" showCartIcon />
        <CtaButton text="Saving" showProgress />
      </Group>
      <Group title="CtaButton for services">
        <CtaButton text="Continue with" isTruecallerCta />
        <CtaButton text="Continue with" isTruecallerCta type="disable" />
        <CtaButton text="Continue with" isWhatsappCta />
        <CtaButton text="Continue with" isWhatsappCta type="disable" />
        <CtaButton text="Continue with" isWhatsappCta type="outline" />
        <CtaButton text="Share App" isShareAppCta />
      </Group>
      <Group title="CtaButton on its panel">
        <CtaButton text="Submit" isV2Button />
        <CtaButton text="Submit" isV2Button type="outline" />
        <CtaButton text="Submit" isV2Button type="disable" />
        <CtaButton text="Submit" isV2Button showProgress />
        <CtaButton text="Cancel Order" isV2Button secondaryCtaText="Keep my order" />
        <View style={styles.bar}>
          <CtaButton isProceedPaymentCta totalAmt={449.5} slashAmount={520} />
        </View>
        <CtaButton showShimmer />
      </Group>
      <Group title="BottomFilledButton">
        <BottomFilledButton text="Select Delivery Slot" whiteBg={false} />
        <BottomFilledButton text="PAY SECURELY" whiteBg showProgress />
        <BottomFilledButton text="Reorder" type="outline" />
        <BottomFilledButton text="Items are Invalid" type="error" />
      </Group>
      <Group title="PrimaryButton">
        <PrimaryButton text="CHANGE OUTLET" />
        <PrimaryButton text="CHANGE OUTLET" type="outline" />
        <PrimaryButton text="SUBMIT" type="disable" />
        <PrimaryButton text="Continue with" showTruecallerLogo />
      </Group>
      <Group title="SimpleButton">
        <SimpleButton text="REORDER" />
        <SimpleButton text="REORDER" type="outline" />
        <SimpleButton text="UPLOAD" size="small" />
      </Group>
      <Group title="Spinner">
        <View style={styles.row}>
          <Spinner size={20} width={2} color={Colors.appColor} />
          <Spinner size={24} width={2} color={Colors.grey3} />
          <Spinner size={50} width={3} color={Colors.appColor} />
        </View>
      </Group>
    </View>
  )
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <AppText style={styles.title}>{title}</AppText>
    {children}
  </View>
)

const styles = StyleSheet.create({
  page: { padding: 15, backgroundColor: Colors.white },
  group: { gap: 15, marginBottom: 30 },
  title: { fontSize: 12, color: Colors.grey3 },
  bar: { height: 75, flexDirection: 'row' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
})
