import { useState } from 'react'
import { Config } from '../../config/serviceUrls'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

/** Shows the outlet's own logo, or the brand's if there is none. */
export function OutletLogo({ file, size }: { file?: string; size: number }) {
  const [isMissing, setIsMissing] = useState(!file)
  return (
    <Image
      source={isMissing ? Images.logo : Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + file}
      placeholder={Images.monochrome}
      contentFit="contain"
      onError={() => setIsMissing(true)}
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 1,
        borderColor: Colors.separator_color,
        backgroundColor: Colors.white,
      }}
    />
  )
}
