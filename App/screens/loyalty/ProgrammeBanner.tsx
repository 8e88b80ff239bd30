import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Heading } from '../../Components/AppText'
import { FONT_STYLE } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { Image } from '../../platform/Image'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type ProgrammeBannerProps = { title: string; background?: string; howToUse?: string }

export function ProgrammeBanner({ title, background, howToUse }: ProgrammeBannerProps) {
  const { width } = useWindowDimensions()
  const logo = useAppState(state => (state.currentStoreData ? state.currentStoreData.logo : undefined))
  const size = logo ? width / 3.8 : width / 3.2
  const imageWidth = width - 45
  return (
    <View style={styles.banner}>
      {isValidVal(background) && <Image source={background} contentFit="cover" style={StyleSheet.absoluteFill} />}
      <Image
        source={logo ? Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + logo : Images.app_logo_round}
        placeholder={Images.monochrome}
        style={{ width: size, height: size, borderRadius: size / 2 }}
      />
      <Heading maxFontSizeMultiplier={1.5} style={styles.title}>
        {title.toUpperCase()}
      </Heading>
      {isValidVal(howToUse) && (
        <View style={styles.frame}>
          <Image source={howToUse} contentFit="cover" style={{ width: imageWidth, height: (imageWidth * 9) / 19 }} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    gap: 14,
    paddingTop: 28,
    paddingBottom: 24,
    marginBottom: 14,
    overflow: 'hidden',
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    backgroundColor: Colors.appColor,
  },
  title: {
    paddingHorizontal: 20,
    textAlign: 'center',
    fontSize: 32,
    lineHeight: 38,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.white,
    textShadowColor: Colors.translucent,
    textShadowOffset: { width: 0, height: 2 },
    textShadowRadius: 4,
  },
  frame: { borderRadius: 16, overflow: 'hidden' },
})
