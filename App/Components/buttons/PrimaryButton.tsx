import { Keyboard, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'

type PrimaryButtonProps = {
  text: string
  onClick?: () => void
  type?: 'outline' | 'disable'
  showTruecallerLogo?: boolean
}

export function PrimaryButton({ text, onClick, type, showTruecallerLogo }: PrimaryButtonProps) {
  function press() {
    Keyboard.dismiss()
    onClick?.()
  }
  const fill = type === 'disable' ? Colors.grey2 : Colors.appColor
  const look = type === 'outline' ? styles.outline : { backgroundColor: fill }
  return (
    <View style={styles.card}>
      <PressableOpacity
        accessibilityLabel={showTruecallerLogo ? `${text} Truecaller` : text}
        onPress={press}
        style={[styles.body, look, showTruecallerLogo && styles.truecallerBody]}
      >
        <AppText style={[styles.text, type === 'outline' && styles.outlineText]}>{text}</AppText>
        {showTruecallerLogo && <Image source={Images.truecaller_logo} style={styles.truecaller} />}
      </PressableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 25, backgroundColor: Colors.white, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)' },
  body: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: 30, padding: 15 },
  outline: { backgroundColor: Colors.white, borderWidth: 1, borderColor: Colors.appColor, padding: 14 },
  truecallerBody: { backgroundColor: '#1E90FF' },
  text: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16, color: Colors.white, textAlign: 'center' },
  outlineText: { color: Colors.appColor },
  truecaller: { width: 100, height: 25, marginLeft: 2 },
})
