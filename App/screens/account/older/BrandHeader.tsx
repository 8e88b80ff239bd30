import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon, type IconName } from '../../../Components/Icon'
import { TextInputBox } from '../../../Components/inputs/TextInputBox'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

export const BrandHeader = () => (
  <View style={styles.header}>
    <Image source={Images.logo} contentFit="contain" style={styles.logo} />
    <AppText style={styles.tagline}>Good pizza, close to you</AppText>
  </View>
)

type AccountSwitchLinkProps = { question: string; linkText: string; onPress: () => void }

export const FieldWithIcon = ({ icon, ...field }: ComponentProps<typeof TextInputBox> & { icon: IconName }) => (
  <View style={styles.fieldRow}>
    <Icon name={icon} size={20} color={Colors.appColor} />
    <View style={styles.field}>
      <TextInputBox {...field} source="normal" />
    </View>
  </View>
)

export const AccountSwitchLink = ({ question, linkText, onPress }: AccountSwitchLinkProps) => (
  <PressableOpacity onPress={onPress} style={styles.question}>
    <AppText style={styles.text}>
      {question} <AppText style={styles.linkText}>{linkText}</AppText>
    </AppText>
  </PressableOpacity>
)

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: 12, paddingVertical: 20 },
  logo: { width: 96, height: 96, borderRadius: 24 },
  tagline: { fontSize: 17, fontFamily: FONT_STYLE.INTER_MEDIUM },
  fieldRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  field: { flex: 1 },
  question: { alignSelf: 'center', padding: 10 },
  text: { fontSize: 14 },
  linkText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.greenV2 },
})
