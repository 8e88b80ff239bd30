import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { BottomSheetWrapper } from '../../Components/sheets/BottomSheetWrapper'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { AnimationView } from '../../platform/AnimationView'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type WhatsappLoginSuccessSheetProps = { showSheet: boolean; onClose?: () => void }

export const WhatsappLoginSuccessSheet = ({ showSheet, onClose }: WhatsappLoginSuccessSheetProps) => (
  <BottomSheetWrapper showSheet={showSheet} onClose={onClose} isOverflowVisible closeOnPressMask={false}>
    <View style={styles.panel}>
      <View style={styles.circle}>
        <AnimationView source={Images.success_tick_animation} autoPlay loop={false} style={styles.animation} />
      </View>
      <AppText style={styles.text}>WhatsApp Login Successful!</AppText>
    </View>
  </BottomSheetWrapper>
)

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    paddingBottom: 60,
    borderTopLeftRadius: 25,
    borderTopRightRadius: 25,
    backgroundColor: Colors.white,
  },
  circle: {
    width: 100,
    height: 100,
    marginTop: -50,
    borderRadius: 50,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  animation: { width: 120, height: 120 },
  text: {
    marginTop: 20,
    fontFamily: FONT_STYLE.INTER_BOLD,
    fontSize: 18,
    color: lightAppColor ? Colors.black_text : Colors.appColor,
  },
})
