import { useState } from 'react'
import type { ImageStyle, StyleProp } from 'react-native'
import { MENU_IMG_TYPE } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { GreyImage } from '../../platform/GreyImage'
import { hasImage, type MenuItem } from '../../records/menu'
import { sameId } from '../../records/readers'
import { Images } from '../../theme/Images'

type ItemImageProps = {
  item: MenuItem
  grey?: boolean
  fit?: 'cover' | 'contain'
  style: StyleProp<ImageStyle>
  onLoad?: () => void
}

/** Shows an item's image, or the brand's logo while it loads and if it fails. */
export function ItemImage({ item, grey = false, fit = 'cover', style, onLoad }: ItemImageProps) {
  const [missing, setMissing] = useState('')
  const canLoad = hasImage(item) && missing !== item.image
  return (
    <GreyImage
      isGrey={grey}
      source={canLoad ? Config.STATIC_IMG_URL + item.image : Images.monochrome}
      placeholder={Images.monochrome}
      placeholderContentFit="cover"
      contentFit={fit}
      recyclingKey={item.image}
      loading="eager"
      onError={() => setMissing(item.image ?? '')}
      onLoad={onLoad}
      style={style as ImageStyle}
    />
  )
}

/** Returns true if the outlet's images are twice as wide as high. */
export const useWideImages = (): boolean =>
  useAppState(({ currentStoreData: outlet }) => sameId((outlet || {}).image_layout, MENU_IMG_TYPE.RECTANGLE))

export const wideImageHeight = (width: number): number => (width * 525) / 1024
