import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { Config } from '../../config/serviceUrls'
import { Image } from '../../platform/Image'
import type { PacksConfiguration } from '../../records/pack'
import { isValidVal } from '../../services/texts/commonUtils'
import { Images } from '../../theme/Images'
import { packsHeaderColors } from './packsHeaderColors'

type PacksHeaderProps = {
  /** Only for screen readers, because the images show it */
  title?: string
  configuration: PacksConfiguration
  /** Undefined on the home screen's tab, which has no back button */
  onBackPress?: () => void
  showTerms: () => void
}

/** Shows the header that introduces packs. */
export function PacksHeader({ title, configuration, onBackPress, showTerms }: PacksHeaderProps) {
  const { width } = useWindowDimensions()
  const { bgColour, bgImage, banner, steps } = configuration
  const hasBanner = isValidVal(banner)
  const hasBackground = isValidVal(bgImage)
  return (
    <LinearGradient
      colors={packsHeaderColors(bgColour)}
      style={[styles.block, hasBackground && !hasBanner && { width, height: width * 0.75 }]}
    >
      {hasBackground && (
        <Image source={Config.STATIC_IMG_URL + bgImage} contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
      <Toolbar
        type="vidure vevova"
        theme="light"
        onBackPress={onBackPress}
        showTc={isValidVal(steps)}
        onClick={showTerms}
      />
      <View accessible role="heading" accessibilityLabel={title}>
        {(!hasBackground || hasBanner) && (
          <Image source={Images.app_logo_light} contentFit="contain" style={styles.logo} />
        )}
        {hasBanner && (
          <Image
            source={Config.STATIC_IMG_URL + banner}
            contentFit="cover"
            style={{ width, height: width * 0.5162790697674419 }}
          />
        )}
      </View>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  logo: { alignSelf: 'center', width: 130, height: 44, marginTop: -38, marginBottom: 12 },
})
