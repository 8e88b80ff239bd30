import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { BottomSheet, type BottomSheetHandle } from '../../../Components/sheets/BottomSheet'
import { Image } from '../../../platform/Image'
import { useBlockOnOpen } from '../../../platform/blockPresses'
import type { CustomNudgeData } from '../../../records/feed'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { packsColorOf } from '../overlays/homeNudge'

type BannerPopupSheetProps = {
  data: CustomNudgeData
  /** Space that stays free at the bottom of the screen, for the tab bar */
  bottomMargin: number
  onPress: () => void
  onClose: () => void
}

/** Shows the server's banner as a sheet over the home screen, above the tab bar. */
export function BannerPopupSheet({ data, bottomMargin, onPress, onClose }: BannerPopupSheetProps) {
  const window = useWindowDimensions()
  useBlockOnOpen()
  const sheet = useRef<BottomSheetHandle>(null)
  const [ratio, setRatio] = useState(data.height && data.width ? data.height / data.width : 0)
  const color = packsColorOf(data)
  useEffect(() => sheet.current?.open(), [])
  return (
    <BottomSheet
      ref={sheet}
      height={500}
      duration={250}
      closeOnPressMask={false}
      bottomMargin={bottomMargin - 5}
      isOverflowVisible
    >
      <PressableOpacity accessibilityLabel="Close" onPress={onClose} style={styles.close}>
        <Icon name="cross" size={30} color={Colors.black} />
      </PressableOpacity>
      <PressableOpacity
        accessibilityLabel="Offer"
        pressedOpacity={0.9}
        onPress={onPress}
        style={[styles.card, { maxHeight: window.height - 130 }]}
      >
        <Image
          source={data.banner}
          placeholder={Images.default_banner}
          placeholderContentFit="cover"
          contentFit="contain"
          priority="high"
          onLoad={({ source }) => ratio || setRatio(source.height / source.width)}
          style={{ width: window.width, height: window.width * (ratio || 5 / 6) }}
        />
        {color && <LinearGradient colors={['rgba(0, 0, 0, 0)', color]} style={styles.band} />}
      </PressableOpacity>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  close: {
    alignSelf: 'center',
    width: 40,
    height: 40,
    marginBottom: 30,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.light_gray,
    boxShadow: '0 2px 5px rgba(0, 0, 0, 0.3)',
  },
  card: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden', backgroundColor: Colors.homeBg },
  band: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
})
